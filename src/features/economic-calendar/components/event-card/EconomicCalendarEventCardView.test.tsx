/*
 * Renders the card with one sample event and checks what it says, when it acts as a button and
 * which flag it shows. A root store with a real LocaleStore is registered first, because the card
 * takes its labels from there.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { EconomicCalendarEventRow } from '../../logic/EconomicCalendarEvent';
import { EconomicCalendarEventCardView } from './EconomicCalendarEventCardView';

registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);
afterEach(cleanup);

/**
 * The card is expected to show 13:30 for this moment, which holds only where times are formatted
 * at no offset from UTC.
 */
const EVENT: EconomicCalendarEventRow = {
  type: 'event',
  eventDateId: 'e1',
  dateKey: '2026-03-11',
  dateUtc: new Date('2026-03-11T13:30:00Z'),
  countryCode: 'GB',
  impact: 'medium',
  eventName: 'Consumer Price Index (YoY)',
  previousValue: '3.1%',
  forecastValue: '3.2%',
  actualValue: '-',
};

const card = () => screen.getByTestId('economicCalendar.eventCard.container');
/**
 * Takes the first img element, and the flag comes before the impact in the card.
 */
const getFlag = () => card().querySelector('img')!.src;

it('opens its event, and is no button where it opens nothing', () => {
  const onPress = vi.fn();
  const { rerender } = render(
    <EconomicCalendarEventCardView event={EVENT} state="default" onPress={onPress} />,
  );
  fireEvent.click(screen.getByRole('button'));
  // One call with the id alone: the press event is not handed on.
  expect(onPress.mock.calls).toEqual([['e1']]);
  rerender(<EconomicCalendarEventCardView event={EVENT} state="default" />);
  expect(screen.queryByRole('button')).toBeNull();
});

it('says the same of an event that has passed, in another look', () => {
  const { rerender } = render(<EconomicCalendarEventCardView event={EVENT} state="default" />);
  // Both are read before the rerender, which changes the card in place and would leave no earlier
  // look to compare with.
  const { textContent, className } = card();
  expect(textContent).toBe('13:30GBConsumer Price Index (YoY)Previous3.1%Forecast3.2%Actual-');
  expect(screen.getByRole('img', { name: 'Impact: Medium' })).toBeTruthy();
  rerender(<EconomicCalendarEventCardView event={EVENT} state="expired" />);
  expect(card().textContent).toBe(textContent);
  expect(card().className).not.toBe(className);
});

// A code of two letters is lowercased into the file name. EMU has three letters and ../x has other
// signs, so both get the file un.
it.each([
  ['GB', 'gb'],
  ['', 'un'],
  ['EMU', 'un'],
  ['../x', 'un'],
])('shows for the country %j the flag %s', (countryCode, file) => {
  render(<EconomicCalendarEventCardView event={{ ...EVENT, countryCode }} state="default" />);
  expect(getFlag()).toMatch(new RegExp(`/flag-images/w160/${file}\\.png$`));
});
