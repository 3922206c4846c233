import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { getWidestChoice } from '../../../stores/legacy/SearchFiltersLegacy';
import { SearchHistoryFilterViewModelLegacy } from '../../../view-models/legacy/SearchHistoryFilterViewModelLegacy';
import { HistoryDateModal } from './HistoryDateModal';

const stores = {
  localeStore: new LocaleStore(),
  toastStore: new ToastStore(),
};
// Vitest lifts this call above the imports. That works because stores is read when useStores is
// called, not when the mock is set up.
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
vi.mock('#/legacy-ui/components/modals/BaseModal', () => ({
  BaseModal: ({ closeModal, children }: PropsWithChildren<{ closeModal: () => void }>) => (
    <>
      <button type="button" aria-label="beside" onClick={closeModal} />
      {children}
    </>
  ),
}));
afterEach(cleanup);

// Months count from zero, so 2 is March. Each date is one day past the other end: 12 March against
// 11, and 3 March against 4.
it.each([
  ['start', new Date(2026, 2, 12), 'The start date can’t be after 11 March 2026'],
  ['end', new Date(2026, 2, 3), 'The end date can’t be before 04 March 2026'],
] as const)(
  'says at each press why a wrong %s date is refused, and nothing once it is closed',
  (end, day, reason) => {
    const toasts = new ToastControllerStore();
    const leave = stores.toastStore.onMounted(toasts);
    // A toast that is already up must not keep the refusal from showing.
    stores.toastStore.show({ title: 'Copied' });
    const filter = new SearchHistoryFilterViewModelLegacy(getWidestChoice, () => {});
    filter.onDatePress(end);
    filter.onDateChange(day);
    render(
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <HistoryDateModal model={filter} />
      </SafeAreaInsetsContext>,
    );
    const press = (name: string | RegExp) => {
      fireEvent.click(screen.getByRole('button', { name }));
      return toasts.toasts.map(({ title, description }) => description ?? title);
    };
    expect(press(/Done/)).toEqual(['Copied', reason]);
    // Once hidden by hand, the refusal must come back at the next press; the press after that must
    // not add a second one.
    toasts.hide(toasts.toasts[1]!.id);
    expect(press(/Done/)).toEqual(['Copied', reason]);
    expect(press(/Done/)).toEqual(['Copied', reason]);
    expect(press('beside')).toEqual(['Copied']);
    leave();
  },
);
