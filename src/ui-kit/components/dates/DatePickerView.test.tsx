/*
 * Drives the date picker through its test ids and checks what it reports and shows. Each test
 * renders the picker in the providers it needs, sends clicks or keys to days and arrows, then
 * reads the title, the focused element or the calls of the handlers. The picker keeps the visited
 * month itself, so the steps within a test build on one another and can't be reordered.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { KitProvider } from '#/ui-kit/KitProvider';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { buildDatePickerMarkedDates } from './buildDatePickerMarkedDates';
import { DatePickerView } from './DatePickerView';

// Unmounts after each test, as a picker left behind would make its test ids match twice.
afterEach(cleanup);

/**
 * The props come last in the spread, so a test can replace the defaults, such as the marks, which
 * are empty here.
 */
const Picker = ({
  isDark = false,
  ...props
}: Partial<ComponentProps<typeof DatePickerView>> & { isDark?: boolean }) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <KitProvider theme={isDark ? darkTheme : lightTheme}>
      <DatePickerView testID="picker" markedDates={() => ({})} {...props} />
    </KitProvider>
  </SafeAreaInsetsContext>
);

const day = (date: string) => screen.getByTestId(`picker.date.day_${date}`);
const arrow = (side: 'left' | 'right') => screen.getByTestId(`picker.date.header.${side}Arrow`);
/**
 * Exists only while the year picker is off; with it on, a toggle takes the title's place.
 */
const title = () => screen.getByTestId('picker.date.header.title').textContent;

it('lets the user pick days and visit months between the first and the last day only', () => {
  const onDayPress = vi.fn();
  const onMonthChange = vi.fn();
  render(
    <Picker
      selectedDate="2024-01-31"
      minDateFormatted="2024-01-30"
      maxDateFormatted="2024-02-29"
      onDayPress={onDayPress}
      onMonthChange={onMonthChange}
    />,
  );
  // January holds the first day, so this arrow is closed and adds no month change.
  fireEvent.click(arrow('left'));
  // The 29th is before the first day, and 1 February, though within the limits, is an extra day in
  // January's grid; neither is reported as a press.
  for (const date of ['2024-01-29', '2024-01-30', '2024-02-01']) fireEvent.click(day(date));
  fireEvent.click(arrow('right'));
  expect(title()).toBe('February 2024');
  fireEvent.click(arrow('right'));
  for (const date of ['2024-02-29', '2024-03-01']) fireEvent.click(day(date));
  expect(onDayPress.mock.calls.map(([{ dateString }]) => dateString)).toEqual(['2024-01-30', '2024-02-29']);
  expect(onMonthChange.mock.calls.map(([{ dateString }]) => dateString)).toEqual(['2024-02-01']);
});

it('leads through the days with the arrow keys, past days that are closed and into the next month', () => {
  const markedDates = () => ({
    '2026-05-30': { disabled: true },
    '2026-05-31': { disabled: true },
    ...buildDatePickerMarkedDates('blue', '2026-05-29'),
  });
  render(<Picker selectedDate="2026-05-29" maxDateFormatted="2026-06-02" markedDates={markedDates} />);
  expect(day('2026-05-29').tabIndex).toBe(0);
  act(() => day('2026-05-29').focus());
  fireEvent.keyDown(document.activeElement!, { key: 'ArrowRight' });
  // The 29th is a Friday; the closed weekend is skipped, which lands on Monday 1 June.
  expect(document.activeElement).toBe(day('2026-06-01'));
  fireEvent.keyDown(document.activeElement!, { key: 'ArrowDown' });
  // A week further is 8 June, past the last day 2 June, so the focus stays.
  expect(document.activeElement).toBe(day('2026-06-01'));
  fireEvent.keyDown(document.activeElement!, { key: 'ArrowUp' });
  expect(document.activeElement).toBe(day('2026-05-25'));
});

it('comes back to its date with a new token or theme, even one it had before', () => {
  const { rerender } = render(<Picker selectedDate="2026-05-29" />);
  // Every entry differs from the one before it: token 0 to 1, back to 0, then dark, then light
  // again.
  for (const props of [{ jumpToken: 1 }, { jumpToken: 0 }, { isDark: true }, {}]) {
    fireEvent.click(arrow('right'));
    expect(title()).toBe('June 2026');
    rerender(<Picker selectedDate="2026-05-29" {...props} />);
    expect(title()).toBe('May 2026');
  }
});

it('shows the view that its mode calls for', () => {
  const onYearStage = vi.fn();
  const open = { yearPickerEnabled: true, isYearGridVisible: true, isMonthYearSelectorVisible: true };
  const { rerender } = render(
    <Picker {...open} selectedDate="2025-05-29" years={[2026, 2025]} onYearStage={onYearStage} />,
  );
  expect(screen.getByTestId('picker.yearToggle').textContent).toBe('May 2025');
  expect(screen.getByTestId('picker.year_2025').getAttribute('aria-pressed')).toBe('true');
  fireEvent.click(screen.getByText('2026'));
  expect(onYearStage).toHaveBeenCalledWith(2026);

  // The year grid is still asked for, but the wheels win in this mode.
  rerender(<Picker {...open} selectorType="monthAndYear" years={[{ id: 7, label: 'Year 7' }]} />);
  expect(screen.getByText('Year 7')).toBeTruthy();

  rerender(<Picker isYearGridVisible selectorType="monthAndYear" selectedDate="2025-05-29" />);
  expect(screen.getByTestId('picker.monthYearHeader').textContent).toContain('May 2025');
  expect(day('2025-05-29')).toBeTruthy();
});
