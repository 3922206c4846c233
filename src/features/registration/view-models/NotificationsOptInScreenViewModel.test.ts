/*
 * Checks when the last step sends the registration and with which consent. A stub form records the
 * consent at each register call, so the content of sent shows both how often and what was sent.
 */
import { observable } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { NotificationsOptInScreenViewModel } from './NotificationsOptInScreenViewModel';

afterEach(() => vi.useRealTimers());

const start = async (permission: string, requestPermission: () => Promise<void> = async () => {}) => {
  const sent: unknown[] = [];
  const form = observable({
    communicationConsent: undefined as boolean | undefined,
    submitLoading: false,
    setCommunicationConsent(value: boolean) {
      form.communicationConsent = value;
    },
    // push returns the new length, so this resolves to true after recording.
    register: async () => sent.push(form.communicationConsent) > 0,
  });
  const fetch = vi.fn(requestPermission);
  const vm = new NotificationsOptInScreenViewModel({
    notificationsStore: {
      getCurrentNotificationPermissionStatus: { value: permission },
      hasNotificationPermission: permission === 'granted',
      refreshPermissionStatus: async () => {},
      requestPermission: { fetch },
    } as never,
    registerFormStore: form,
  });
  // Without this start isOnScreen stays false, and a press would never reach register.
  await vm.initializer.start();
  return { fetch, form, sent, vm };
};

it('sends once, with the consent as it is ticked, and asks for no permission that nobody wants', async () => {
  const { fetch, form, sent, vm } = await start('denied');
  // Two presses at once send once. Consent is still undefined and goes out as false; after the
  // toggle it is true.
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  vm.onEmailToggle();
  await vm.onContinuePress();
  // Sent before the user went back and returned.
  form.submitLoading = true;
  await vm.onContinuePress();
  expect([sent, fetch.mock.calls.length]).toEqual([[false, true], 0]);
});

it.each([
  ['fails', async () => Promise.reject(new Error('no'))],
  ['is never answered', () => new Promise<void>(() => {})],
])('a question for the permission that %s does not hold up the registration', async (_name, ask) => {
  vi.useFakeTimers();
  const { sent, vm } = await start('granted', ask);
  expect(vm.isPushEnabled).toBe(true);
  const going = vm.onContinuePress();
  // Reaches the view model's time limit of 10,000 ms, which ends the wait for an answer that never
  // comes.
  await vi.advanceTimersByTimeAsync(10_000);
  await going;
  expect([sent, vm.loading]).toEqual([[false], false]);
});

it('whoever goes back while the system asks sends nothing', async () => {
  // Permission granted turns push on, so the press waits for the question and clear runs before
  // the check of isOnScreen.
  const { sent, vm } = await start('granted');
  const going = vm.onContinuePress();
  vm.initializer.clear();
  await going;
  expect(sent).toEqual([]);
});
