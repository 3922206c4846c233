/*
 * Drives the date field as a user would: focusing boxes, typing key by key, stepping back and
 * leaving. `Field` plays the owner and feeds each reported text back as the new value, so the
 * tests cover the full round trip. Two shared mocks record what the field reports. Timers are
 * faked because the field reports leaving from a timeout, which lets a test look at the moment
 * before it fires.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentProps, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { DateInputView } from './DateInputView';

const onChangeText = vi.fn();
const onBlur = vi.fn();

beforeEach(() => vi.useFakeTimers());
// Unmounting comes first, while the timers are still fake, so that the field clears its pending
// timeout with the same clock that set it. The mocks are shared by the tests and must lose their
// calls in between.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.clearAllMocks();
});

const ignore = () => {};
const datePickerProps = {
  visible: false,
  onCancel: ignore,
  markedDates: () => ({}),
  confirmButtonText: '',
  confirmButtonPress: ignore,
  resetButtonText: '',
  resetButtonPress: ignore,
};

type Props = Partial<ComponentProps<typeof DateInputView>>;

/**
 * The remaining props are spread last, so a test can override the handlers and picker props set
 * here.
 */
const Field = ({ value: firstValue = '', ...props }: Props) => {
  const [value, setValue] = useState(firstValue);
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OverlayHost>
        <DateInputView
          label="Birth"
          value={value}
          onChangeText={(text) => {
            onChangeText(text);
            setValue(text);
          }}
          onBlur={onBlur}
          datePickerProps={datePickerProps}
          {...props}
        />
      </OverlayHost>
    </SafeAreaInsetsContext>
  );
};

const box = (name: string) => screen.getByLabelText<HTMLInputElement>(`Birth ${name}`);
const boxes = () => ['day', 'month', 'year'].map((name) => box(name).value);
const focus = (name: string) => act(() => box(name).focus());
/**
 * Blurring alone reports nothing to `onBlur`; the timers must run as well, since the field first
 * waits to see whether another box takes the focus.
 */
const leave = () => {
  act(() => (document.activeElement as HTMLElement).blur());
  act(() => vi.runAllTimers());
};
/** Types into the box that has the focus, which may change on the way. */
const type = (keys: string) => {
  // The target is read anew for each key, because a full box passes the focus on. The key replaces
  // the selected text as in a browser, and text beyond `maxLength` is dropped, since a change
  // event fired by hand would ignore that limit.
  for (const key of keys) {
    const target = document.activeElement as HTMLInputElement;
    const { selectionStart, selectionEnd, value } = target;
    const text = value.slice(0, selectionStart!) + key + value.slice(selectionEnd!);
    if (text.length <= target.maxLength) fireEvent.change(target, { target: { value: text } });
  }
};

it.each(['٣١١٢١٩٩٠', '۳۱۱۲۱۹۹۰'])('takes %s, typed in the digits of its script', (keys) => {
  render(<Field />);
  focus('day');
  type(keys);
  expect(onChangeText).toHaveBeenLastCalledWith('31-12-1990');
});

it('leads from box to box while a date is typed, and reports once that the user has left', () => {
  render(<Field />);
  focus('day');
  type('1a2');
  // The letter is removed, yet the change is still reported, which is why '1--' comes twice.
  expect(onChangeText.mock.calls.flat()).toEqual(['1--', '1--', '12--']);
  type('031990');
  expect(onChangeText).toHaveBeenLastCalledWith('12-03-1990');
  act(() => vi.runAllTimers());
  // Passing from box to box blurs each one, but the focus that follows cancels the timeout.
  expect(onBlur).not.toHaveBeenCalled();
  leave();
  expect(onBlur).toHaveBeenCalledOnce();
});

// Works only if a box selects its digits when focused: otherwise '05' plus a key would be three
// characters and be dropped. In the 'month' row, the year is reached but nothing is typed there,
// so 1990 stays.
it.each([
  ['day', '07031985', '07-03-1985'],
  ['month', '03', '05-03-1990'],
  ['year', '1985', '05-11-1985'],
])('what is typed from the %s on takes the place of another date', (name, keys, date) => {
  render(<Field value="05-11-1990" />);
  focus(name);
  type(keys);
  expect(boxes().join('-')).toBe(date);
});

// A lone digit in the day or month gets a leading zero on leaving. A full box and the year stay as
// they are, and then nothing is reported at all. In '7-1-' the day remains 7, as it never had the
// focus.
it.each([
  ['day', '7--1990', '07--1990'],
  ['month', '7-1-', '7-01-'],
  ['day', '17--', undefined],
  ['year', '--1', undefined],
])('a %s left in %s gives %s', (name, value, reported) => {
  render(<Field value={value} />);
  focus(name);
  leave();
  expect(onChangeText.mock.calls).toEqual(reported ? [[reported]] : []);
});

it('steps back from an empty box with the Backspace key, and deletes nothing there', () => {
  render(<Field value="12--" />);
  focus('year');
  fireEvent.keyDown(box('year'), { key: 'Backspace' });
  expect(document.activeElement).toBe(box('month'));
  // `fireEvent` returns false when a handler prevented the default action. That keeps the key from
  // deleting a digit of '12' in the day box, which has just received the focus.
  expect(fireEvent.keyDown(box('month'), { key: 'Backspace' })).toBe(false);
  expect(document.activeElement).toBe(box('day'));
  expect(boxes()).toEqual(['12', '', '']);
  // No box comes before the day, so the key keeps its normal effect there.
  expect(fireEvent.keyDown(box('day'), { key: 'Backspace' })).toBe(true);
});

it('gives the empty text for an empty field, and reports nothing after it has gone', () => {
  const { unmount } = render(<Field value="--1" />);
  focus('year');
  fireEvent.change(box('year'), { target: { value: '' } });
  expect(onChangeText).toHaveBeenLastCalledWith('');
  // The blur starts the timeout and the field is unmounted before it fires, so its cleanup has to
  // cancel it.
  act(() => box('year').blur());
  unmount();
  vi.runAllTimers();
  expect(onBlur).not.toHaveBeenCalled();
});

it('offers the calendar only where it can be opened', () => {
  const onCalendarPress = vi.fn();
  const props = { calendarAccessibilityLabel: 'Open', onCalendarPress };
  const { rerender } = render(<Field {...props} />);
  fireEvent.click(screen.getByLabelText('Open'));
  expect(onCalendarPress).toHaveBeenCalledOnce();
  rerender(<Field {...props} isDisabled />);
  fireEvent.click(screen.getByLabelText('Open'));
  // The button is still found in the disabled field, but the count stays at the one earlier press.
  expect(onCalendarPress).toHaveBeenCalledOnce();
  rerender(<Field {...props} onCalendarPress={undefined} />);
  expect(screen.queryByLabelText('Open')).toBeNull();
});
