/*
 * Renders the strip in a small stateful host and drives it by clicks, keys and accessible names.
 * The host keeps the chosen day and the Monday on show, and builds three weeks around that Monday,
 * so a swipe that the view reports comes back to it as new props. The locale store is registered
 * before the first render, because the cells read their texts from it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { configureCalendarLocale } from '#/localisation/configureCalendarLocale';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { DAYS_IN_WEEK, getLocalDateKey, getStripDays, shiftDay } from '../../logic/calendarDays';
import { EconomicCalendarDatePickerView } from './EconomicCalendarDatePickerView';

afterEach(cleanup);

const localeStore = new LocaleStore();
configureCalendarLocale(localeStore);
registerRootStoreFactory(() => ({ foregroundStore: { localeStore } }) as never);

/**
 * Date counts months from zero, so 2 is March. The chosen day at the start is the Wednesday of
 * this week.
 */
const MONDAY = new Date(2026, 2, 9);
const TODAY = '2026-03-11';

/** Weekdays have events of a high impact. */
const getWeek = (weekStart: Date, selected: string) =>
  getStripDays(weekStart).map((date, index) => {
    // Places 5 and 6 are Saturday and Sunday, so 14 and 15 March are closed and have no impact.
    const isoDate = getLocalDateKey(date);
    return {
      date,
      isoDate,
      dayName: 'D',
      dayNumber: String(date.getDate()),
      impact: index < 5 ? ('high' as const) : undefined,
      isDisabled: index >= 5,
      isSelected: isoDate === selected,
      isToday: isoDate === TODAY,
    };
  });

const Strip = ({ scrollEnabled = true }) => {
  const [weekStart, showWeek] = useState(MONDAY);
  const [selected, select] = useState(TODAY);
  // Serves both to build the weeks and to move them: from 9 March, -1 gives 2 March and 1 gives 16
  // March.
  const shift = (weeks: number) => shiftDay(weekStart, weeks * DAYS_IN_WEEK);
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <EconomicCalendarDatePickerView
        monthLabel="March 2026"
        weeks={[-1, 0, 1].map((weeks) => getWeek(shift(weeks), selected))}
        todayButton={{ label: 'Today', isVisible: false, onPress: () => {} }}
        scrollEnabled={scrollEnabled}
        onDayPress={(date) => select(getLocalDateKey(date))}
        onWeekSwipe={(direction) => showWeek(shift(direction === 'next' ? 1 : -1))}
      />
    </SafeAreaInsetsContext>
  );
};

const day = (isoDate: string) => screen.getByTestId(`economicCalendar.datePicker.dayCell.${isoDate}`);
/**
 * Goes to whatever has the focus, so each press starts where the one before it ended.
 */
const press = (key: string) => fireEvent.keyDown(document.activeElement!, { key });
/**
 * The weeks beside are rendered too, so finding a cell does not show that a user can get to it. A
 * hidden or inert ancestor rules it out.
 */
const isReachable = (element: HTMLElement) => !element.closest('[aria-hidden=true], [inert]');

it('tells screen readers which day it is, how much its events matter and whether it is chosen', () => {
  render(<Strip />);
  const chosen = screen.getByRole('button', { name: 'Today, Wednesday 11 March 2026, Impact: High' });
  expect(chosen.getAttribute('aria-pressed')).toBe('true');
  fireEvent.click(screen.getByRole('button', { name: 'Thursday 12 March 2026, Impact: High' }));
  expect(chosen.getAttribute('aria-pressed')).toBe('false');
  expect(day('2026-03-12').getAttribute('aria-pressed')).toBe('true');

  // 14 March is a closed Saturday, so the choice stays on Thursday.
  fireEvent.click(day('2026-03-14'));
  expect(day('2026-03-12').getAttribute('aria-pressed')).toBe('true');
  expect(isReachable(day('2026-03-16'))).toBe(false);
});

it('is one stop of the Tab key, and the arrow keys lead past closed days into the next week', () => {
  render(<Strip />);
  // The query covers all three weeks, so a single match also shows that the hidden weeks hold no
  // stop.
  const stops = [...document.querySelectorAll<HTMLElement>('[data-testid*=dayCell][tabindex="0"]')];
  expect(stops).toEqual([day(TODAY)]);
  act(() => day(TODAY).focus());
  // The first two presses reach 12 and 13 March. The third passes over 14 and 15 and lands on 16,
  // which turns the page.
  for (const _ of ['Thursday', 'Friday', 'Monday']) press('ArrowRight');
  expect(document.activeElement).toBe(day('2026-03-16'));
  expect(isReachable(day('2026-03-16'))).toBe(true);
  // One row up is seven days back, into the week that was just left.
  press('ArrowUp');
  expect(document.activeElement).toBe(day('2026-03-09'));
});

it('leads to the weeks beside by buttons that name their days, unless the strip still waits', () => {
  const { rerender } = render(<Strip scrollEnabled={false} />);
  // The button is looked up at each call, since its name changes with the week on show.
  const goOn = () =>
    fireEvent.click(screen.getByRole('button', { name: 'Monday 16 March 2026 – Sunday 22 March 2026' }));
  goOn();
  expect(isReachable(day('2026-03-16'))).toBe(false);
  // A rerender keeps the host's state, so the week of 9 March is still on show and only
  // scrollEnabled differs.
  rerender(<Strip />);
  goOn();
  expect(isReachable(day('2026-03-16'))).toBe(true);
});
