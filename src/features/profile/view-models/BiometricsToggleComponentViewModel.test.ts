/*
 * Runs the view model with a real BiometricsStore over a fake storage, and replaces the phone's
 * answer by a spy. The table covers single presses, and the last test covers overlapping presses
 * and a phone that fails.
 */
import { expect, it, vi } from 'vitest';
import { type BiometricsStatus, BiometricsStore } from '#/features/auth/stores/BiometricsStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { BiometricsAnswer } from '#/platform/security/biometrics';
import { biometrics } from '#/platform/security/biometrics.node';
import { BiometricsToggleComponentViewModel } from './BiometricsToggleComponentViewModel';

/**
 * The status is what the storage holds at the start. Without one the storage returns undefined, as
 * for a user who was never asked.
 */
const setUp = (status?: BiometricsStatus) => {
  const events: unknown[] = [];
  const show = vi.fn();
  const vm = new BiometricsToggleComponentViewModel({
    analyticsStore: { track: async (_, properties) => void events.push(properties?.link_text) },
    authStore: { isAuthorized: true },
    biometricsStore: new BiometricsStore({
      storage: { tag: '', getSync: () => status && { status }, setSync: () => {} },
      getReason: () => 'why',
    }),
    localeStore: new LocaleStore(),
    toastStore: { show },
  });
  return { vm, events, show };
};

// The columns are the stored status, the phone's answer, the expected switch, whether the sheet
// opens, and the link texts tracked. In the fourth row the phone refuses, so the switch stays on,
// yet the press is tracked, because turning off ended without an error.
it.each<[BiometricsStatus | undefined, BiometricsAnswer, boolean, boolean, string[]]>([
  [undefined, 'recognised', true, false, []],
  ['OFF', 'recognised', true, false, ['Biometrics Toggle On']],
  ['ON', 'recognised', false, false, ['Biometrics Toggle Off']],
  ['ON', 'refused', true, false, ['Biometrics Toggle Off']],
  ['OFF', 'notSetUp', false, true, []],
  ['UNDETERMINED', 'notSetUp', false, true, []],
  // The user comes back from the phone's settings.
  ['UNDETERMINED', 'recognised', true, false, ['Biometrics Toggle On']],
])('from %s, a phone that answers "%s"', async (status, answer, isOn, leadsToSettings, events) => {
  vi.spyOn(biometrics, 'ask').mockResolvedValue(answer);
  const toggle = setUp(status);
  await toggle.vm.onToggle();
  expect([toggle.vm.toggleValue, toggle.vm.showBiometricsModal, toggle.events]).toEqual([
    isOn,
    leadsToSettings,
    events,
  ]);
});

it('asks once for a double tap, and tells when the phone cannot ask', async () => {
  const ask = vi.spyOn(biometrics, 'ask').mockRejectedValue(new Error('busy'));
  // Spying again on the same method can return the earlier spy with the calls of the table still
  // in it, which would spoil the count below.
  ask.mockClear();
  const { vm, events, show } = setUp('ON');
  // The second call starts while the first still waits, so it returns at once: one question and
  // one message.
  await Promise.all([vm.onToggle(), vm.onToggle()]);
  expect([ask.mock.calls.length, show.mock.calls.length, vm.toggleValue, events]).toEqual([1, 1, true, []]);
  // A second question proves that the guard is released after a failure too.
  await vm.onToggle();
  expect(ask).toHaveBeenCalledTimes(2);
});
