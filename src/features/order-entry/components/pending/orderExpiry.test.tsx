/*
 * Drives the expiry of an order ticket from the outside: it presses the real date, time and
 * confirm controls by test id, then compares what the ticket shows with the string that the view
 * model holds. The clock is faked, so "passed" and "in the future" have fixed meanings. `open`
 * brings a test to the point where the sheet and its time wheels are showing, and the tests go on
 * from there. The locale and toast stores are shared by the tests, while each call of `open` makes
 * a new view model.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { deviceClock } from '#/platform/language/deviceClock';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { OrderExpiryDateComponent } from './OrderExpiryDateComponent';

// Stands in for the sheet with its children, drawn while it is visible, and a plain button that
// calls `onClose`, so that a test can dismiss the sheet without a gesture.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  BottomSheetView: ({ visible, onClose, children }: BottomSheetViewProps) =>
    visible && (
      <>
        <button type="button" data-testid="close" onClick={onClose} />
        {children}
      </>
    ),
}));

const localeStore = new LocaleStore();
const toastStore = new ToastStore();
const toasts = new ToastControllerStore();
// Has to come before the tests: they read the messages from `toasts`, while the code under test
// reaches `toastStore` through the root store.
toastStore.onMounted(toasts);
registerRootStoreFactory(() => ({ foregroundStore: { localeStore, toastStore } }) as never);

const SHEET = 'expiry.calendarModal.calendarModal';
const press = (id: string) => fireEvent.click(screen.getByTestId(id));
/**
 * Picks by the option's number, not by its text: on a 12-hour clock option 0 of `hours` is the one
 * that reads 12.
 */
const choose = (wheel: string, option: number) =>
  press(`${SHEET}.timeInput.datePicker.${wheel}.option_${option}`);

// It is 15:20 on 11 March 2026 in every test. The expected texts and the expected UTC strings show
// the same hour, so the cases rely on a local time equal to UTC.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse('2026-03-11T15:20:00Z') }));
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * The clock format is mocked before the model and the component exist, so both meet the same
 * answer from their first read.
 */
const open = (uses24Hours: boolean) => {
  vi.spyOn(deviceClock, 'uses24Hours').mockReturnValue(uses24Hours);
  const model = new OrderLifetimeViewModel({ localeStore });
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OrderExpiryDateComponent
        model={model}
        goodTillLabel="Good till"
        addDateLabel="Add date"
        calendarTitle="Good 'til date"
        testId="expiry"
      />
    </SafeAreaInsetsContext>,
  );
  press('expiry.addDateButton');
  press(`${SHEET}.timeInput.timeDisplay`);
  return model;
};

// Midnight and noon are the cases that are easy to swap: hour option 0 with half 0 is 00:05, with
// half 1 it is 12:05. The third case turns `halves` before `hours`, so the result may not depend
// on the order of the wheels.
it.each([
  ['12:05 AM', false, { hours: 0, minutes: 5, halves: 0 }, '12-03-2026 12:05 AM', '2026-03-12T00:05:00.000Z'],
  ['12:05 PM', false, { hours: 0, minutes: 5, halves: 1 }, '12-03-2026 12:05 PM', '2026-03-12T12:05:00.000Z'],
  [
    '01:30 PM',
    false,
    { halves: 1, hours: 1, minutes: 30 },
    '12-03-2026 01:30 PM',
    '2026-03-12T13:30:00.000Z',
  ],
  ['13:30', true, { hours: 13, minutes: 30 }, '12-03-2026 13:30', '2026-03-12T13:30:00.000Z'],
])(
  '%s on the wheels is the time that the ticket shows and sends',
  (time, uses24Hours, wheels, text, sent) => {
    const model = open(uses24Hours);
    // The day is set first, as 00:05 would already have passed on the 11th.
    press(`${SHEET}.dateSelection.date.day_2026-03-12`);
    for (const [wheel, option] of Object.entries(wheels)) choose(wheel, option);
    expect(screen.getByTestId(`${SHEET}.timeInput.timeDisplay.text`).textContent).toBe(time);
    press(`${SHEET}.confirmButton`);
    expect([screen.getByTestId('expiry.editButton').textContent, model.expireDateString]).toEqual([
      text,
      sent,
    ]);
  },
);

it('says why a time that has passed is refused, each time anew, until one is taken', () => {
  const model = open(true);
  const readToasts = () => toasts.toasts.map(({ title }) => title);
  // The sheet starts at 17:00, so this makes 15:00, twenty minutes ago.
  choose('hours', 15);
  press(`${SHEET}.confirmButton`);
  // Two refusals two seconds apart must leave one message, not two, and it must still be there two
  // seconds after the second press.
  vi.advanceTimersByTime(2000);
  press(`${SHEET}.confirmButton`);
  vi.advanceTimersByTime(2000);
  expect([readToasts(), model.expireDateString]).toEqual([['Invalid date'], undefined]);
  // Reset goes back to 17:00, which is ahead; taking it also removes the message.
  press(`${SHEET}.resetButton`);
  press(`${SHEET}.confirmButton`);
  expect([readToasts(), model.expireDateString]).toEqual([[], '2026-03-11T17:00:00.000Z']);
  press('expiry.deleteButton');
  expect(screen.getByTestId('expiry.addDateButton').textContent).toBe('Add date');

  // A second round, to see that closing the sheet without a valid time clears the message as well.
  press('expiry.addDateButton');
  press(`${SHEET}.timeInput.timeDisplay`);
  choose('hours', 15);
  press(`${SHEET}.confirmButton`);
  expect(readToasts()).toEqual(['Invalid date']);
  press('close');
  expect(readToasts()).toEqual([]);
});

it('says at the expiry that it has passed, also while nobody touches the ticket', () => {
  open(true);
  press(`${SHEET}.confirmButton`);
  const read = () => screen.queryByTestId('expiry.errorMessage')?.textContent;
  expect([screen.getByTestId('expiry.editButton').textContent, read()]).toEqual([
    '11-03-2026 17:00',
    undefined,
  ]);
  // Moves 15:20 to 17:20, past the expiry at 17:00, with no press in between. `act` lets React
  // draw what the timers changed before the message is read.
  act(() => void vi.advanceTimersByTime(2 * 3_600_000));
  expect(read()).toBe('Choose an expiry date and time in the future');
  // Confirming without touching the wheels clears the error only if the reopened sheet offers a
  // time after 17:20 instead of the old 17:00.
  press('expiry.editButton');
  press(`${SHEET}.confirmButton`);
  expect(read()).toBeUndefined();
});
