/*
 * Checks which days, months and years the three wheels offer and which date a click on one of them
 * yields. A small owner component holds the date and feeds each change back, so the wheels move as
 * they would in use. Its latest date is copied to a shared variable, which the tests read after a
 * click.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { DateWheelsView } from './DateWheelsView';

afterEach(() => {
  // Removes the wheels and gives back the time zone that a test may have replaced.
  cleanup();
  vi.unstubAllEnvs();
});

/**
 * Written on each render of the owner below, so it has to be read after the click has been
 * handled.
 */
let chosen: Date;

const Wheels = ({ first, range, locale = 'en' }: { first: Date; range: [Date, Date]; locale?: string }) => {
  const [date, setDate] = useState(first);
  chosen = date;
  const [minimumDate, maximumDate] = range;
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <DateWheelsView
        testID="wheels"
        date={date}
        minimumDate={minimumDate}
        maximumDate={maximumDate}
        locale={locale}
        onDateChange={setDate}
      />
    </SafeAreaInsetsContext>
  );
};

const listOptions = (wheel: string) =>
  [...screen.getByTestId(`wheels.${wheel}`).querySelectorAll('[role=option]')].map((row) => row.textContent);

it('offers the days of the range, both ends included, whatever the time of day', () => {
  const range: [Date, Date] = [new Date(2025, 10, 29, 18), new Date(2026, 1, 2, 9)];
  render(<Wheels first={new Date(2025, 10, 30, 12)} range={range} />);
  // The range starts on 29 November, so that month offers its last two days and no others.
  expect(listOptions('day')).toEqual(['29', '30']);
  expect(listOptions('month')).toEqual(['November', 'December']);
  expect(listOptions('year')).toEqual(['2025', '2026']);
  // There is no November of 2026, so the year leads to its last day.
  fireEvent.click(screen.getByText('2026'));
  // 30 November 2026 is past the end and is pulled back to 2 February, at midnight.
  expect(chosen).toEqual(new Date(2026, 1, 2));
  expect(listOptions('day')).toEqual(['1', '2']);
  expect(listOptions('month')).toEqual(['January', 'February']);
});

// The first two cases end on the last day of a shorter month. In the last one, 9 June 2025 is
// shown as 1 January 2025, the end of the range, before the year changes.
it.each([
  ['a shorter month', new Date(2024, 2, 31), 'February', new Date(2024, 1, 29)],
  ['a year without the day', new Date(2024, 1, 29), '2023', new Date(2023, 1, 28)],
  ['another day', new Date(2024, 1, 29), '7', new Date(2024, 1, 7)],
  ['another day of the first month', new Date(2022, 2, 12), '20', new Date(2022, 2, 20)],
  ['another month of the first year', new Date(2022, 4, 12), 'July', new Date(2022, 6, 12)],
  ['another year from beyond the last day', new Date(2025, 5, 9), '2024', new Date(2024, 0, 1)],
])('turns to %s', (_case, first, option, expected) => {
  render(<Wheels first={first} range={[new Date(2022, 2, 10), new Date(2025, 0, 1)]} />);
  // The text has to match as a whole, so '7' doesn't find 17 or 27.
  fireEvent.click(screen.getByText(option));
  expect(chosen).toEqual(expected);
  // One row is selected per wheel, and joined in wheel order they read like a British date, such
  // as "29 February 2024".
  const inTheMiddle = screen.getAllByRole('option', { selected: true }).map((row) => row.textContent);
  expect(inTheMiddle.join(' ')).toBe(
    expected.toLocaleDateString('en-GB', { day: 'numeric', month: 'long', year: 'numeric' }),
  );
});

it.each(['America/New_York', 'Pacific/Auckland'])('tells a day as the clock has it in %s', (zone) => {
  // Has to come before the dates are made, as their hours are read in this zone.
  vi.stubEnv('TZ', zone);
  // 23:00 on 8 March is already 9 March in UTC for New York, whose clocks change that day; for
  // Auckland, midnight falls on the previous UTC day.
  render(<Wheels first={new Date(2026, 2, 8, 23)} range={[new Date(2026, 2, 1), new Date(2026, 2, 11)]} />);
  fireEvent.click(screen.getByText('7'));
  expect(chosen).toEqual(new Date(2026, 2, 7));
});

it.each([
  ['en', ['day', 'month', 'year']],
  ['zh-TW', ['year', 'month', 'day']],
])('stands in the order in which %s writes a date', (locale, order) => {
  // As both ends of the range it leaves one row on each wheel.
  const date = new Date(2026, 11, 26);
  render(<Wheels first={date} range={[date, date]} locale={locale} />);
  expect(screen.getAllByRole('listbox').map((wheel) => wheel.dataset.testid)).toEqual(
    order.map((name) => `wheels.${name}`),
  );
});
