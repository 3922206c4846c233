/*
 * Checks the text field and the password field from the outside, through what is on the page and
 * what their owner is told. Each test draws the field inside Owner, which stores the reported text
 * and passes it back as the value, as a screen would. The spy that records the reports is shared,
 * so draw clears it before each rendering.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type PropsWithChildren, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import type { ValidationRule } from './inputStyles';
import { PasswordInputView } from './PasswordInputView';
import { TextInputView, type TextInputViewProps } from './TextInputView';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import './AutoSuggestBoxView';

/**
 * Supplies insets of zero, so that components that read the safe area find a provider.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

const reported = vi.fn();

/** A field whose owner keeps what it reports. */
const Owner = ({
  Field = TextInputView,
  value: initial = '',
  ...props
}: Partial<TextInputViewProps> & { Field?: typeof TextInputView }) => {
  // The value of the props is only the starting text. From then on the field shows what was last
  // reported.
  const [value, setValue] = useState(initial);
  // Keeps the number of arguments as it was, so a test can tell a plain report of one text from a
  // masked one of two.
  const handleChange = (...report: [string, string?]) => {
    reported(...report);
    setValue(report[0]);
  };
  // The test id, the label and the rest can be replaced by a test, but value and onChangeText come
  // last and stay with the owner.
  return <Field testID="field" label="Code" {...props} value={value} onChangeText={handleChange} />;
};

const draw = (props: Parameters<typeof Owner>[0]) => {
  reported.mockClear();
  render(<Owner {...props} />, { wrapper });
  // The input has a test id of its own, made from that of the field: "field" becomes
  // "field.input".
  return screen.getByTestId<HTMLInputElement>('field.input');
};

const type = (input: HTMLInputElement, value: string) => fireEvent.change(input, { target: { value } });
const isMarkedWrong = (input: HTMLInputElement) => input.getAttribute('aria-invalid') === 'true';

it('reports what is typed without the marks that steer its direction', () => {
  const input = draw({});
  // Puts a left-to-right mark in front and a right-to-left override in the middle; both are
  // invisible and neither may reach the owner.
  type(input, '\u200Eab\u202Ec');
  expect(reported).toHaveBeenCalledExactlyOnceWith('abc');
  expect(input.value).toBe('abc');
});

it('puts digits into the groups of its mask', () => {
  const input = draw({ inputMask: '00-00-00' });
  // The x is no digit and is dropped. The four digits fill two groups, and no dash is added after
  // the second until another digit needs it.
  type(input, '2045x');
  expect(reported).toHaveBeenCalledExactlyOnceWith('20-45', '2045');
  expect(input.value).toBe('20-45');
});

it('shows what is wrong in place of what helps', () => {
  const input = draw({ helperText: 'Six digits', errorText: 'Too short' });
  expect(screen.getByText('Too short')).toBeTruthy();
  expect(screen.queryByText('Six digits')).toBeNull();
  expect(isMarkedWrong(input)).toBe(true);
});

/**
 * A single broken rule without any error text, so the rule alone decides whether the field looks
 * wrong.
 */
const validationRules: ValidationRule[] = [{ key: 'a', label: 'Six digits', validationState: 'invalid' }];

it('looks wrong by a broken rule only once the user has left it', () => {
  const input = draw({ validationRules, helperText: 'Help' });
  expect(screen.getByText('Six digits')).toBeTruthy();
  expect(screen.queryByText('Help')).toBeNull();
  // The field has not been focused yet, and a broken rule already counts. It is ignored only while
  // the user is typing.
  expect(isMarkedWrong(input)).toBe(true);
  act(() => input.focus());
  expect(isMarkedWrong(input)).toBe(false);
  act(() => input.blur());
  expect(isMarkedWrong(input)).toBe(true);
});

it('leaves the judgement to its owner', () => {
  // An explicit false is an answer and overrules the broken rule, unlike a missing hasError.
  expect(isMarkedWrong(draw({ validationRules, hasError: false }))).toBe(false);
});

it('offers to clear it while it is edited, and keeps the focus', () => {
  const onClear = vi.fn();
  const input = draw({ value: '12', onClear, clearAccessibilityLabel: 'Clear' });
  expect(screen.queryByLabelText('Clear')).toBeNull();
  act(() => input.focus());
  const button = screen.getByRole('button', { name: 'Clear' });
  // A press that nobody prevents takes the focus, and with it the button.
  expect(fireEvent.mouseDown(button)).toBe(false);
  // The click must still arrive although the press before it was prevented.
  fireEvent.click(button);
  expect(onClear).toHaveBeenCalledOnce();
  act(() => input.blur());
  expect(screen.queryByLabelText('Clear')).toBeNull();
});

it('cannot be edited or cleared while it is disabled', () => {
  const onEndIconPress = vi.fn();
  const input = draw({
    value: '12',
    isDisabled: true,
    onClear: vi.fn(),
    endIcon: 'Calendar',
    onEndIconPress,
  });
  // Focus is the other condition for the clear button, so with it met, only the disabled state can
  // be what hides the button.
  act(() => input.focus());
  expect(input.readOnly).toBe(true);
  expect(screen.queryByTestId('field.clearButton')).toBeNull();
  fireEvent.click(screen.getByTestId('field.iconButton'));
  expect(onEndIconPress).not.toHaveBeenCalled();
});

it('hides a password until the user asks to see it', () => {
  const input = draw({ Field: PasswordInputView, value: 'secret' });
  const types = [input.type];
  // Two taps show the password and hide it again. The type is noted after each one, which makes
  // three entries with the first.
  for (let taps = 0; taps < 2; taps++) {
    fireEvent.click(screen.getByTestId('field.iconButton'));
    types.push(input.type);
  }
  expect(types).toEqual(['password', 'text', 'password']);
  expect(input.value).toBe('secret');
});

it('lets the arrow keys choose a suggestion while the focus stays in the input', async () => {
  const [onSuggestionPress, onSubmitEditing] = [vi.fn(), vi.fn()];
  const input = draw({ suggestions: ['Leeds', 'Lisbon', 'Lyon'], onSuggestionPress, onSubmitEditing });
  // The suggestion box is loaded on demand, so its first appearance has to be awaited.
  await screen.findByText('Leeds');
  act(() => input.focus());
  // Sends one key and returns the text of the marked suggestion, or undefined when none is marked.
  const press = (key: string) => {
    fireEvent.keyDown(input, { key });
    // The box fades in, which nothing here draws.
    return screen.queryByRole('option', { selected: true, hidden: true })?.textContent;
  };
  // Nothing is marked at first, so the first press lands on the first entry, and the fourth wraps
  // around from the last of the three.
  expect(['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowDown'].map(press)).toEqual([
    'Leeds',
    'Lisbon',
    'Lyon',
    'Leeds',
  ]);
  expect(press('ArrowUp')).toBe('Lyon');
  // The focus never leaves the input, so screen readers learn of the marked entry through the id
  // that this attribute points to.
  expect(document.getElementById(input.getAttribute('aria-activedescendant')!)?.textContent).toBe('Lyon');
  press('Enter');
  expect(onSuggestionPress).toHaveBeenCalledExactlyOnceWith('Lyon');
  // Enter was used up by the choice and must not submit the form as well.
  expect(onSubmitEditing).not.toHaveBeenCalled();
  expect(document.activeElement).toBe(input);

  // With none marked, the key submits as ever.
  press('Enter');
  expect(onSubmitEditing).toHaveBeenCalledOnce();
});

it('takes a tap on a suggestion', async () => {
  const onSuggestionPress = vi.fn();
  draw({ suggestions: ['Leeds', 'Lisbon'], onSuggestionPress });
  // The tap goes straight to a suggestion without the input ever being focused.
  fireEvent.click(await screen.findByText('Lisbon'));
  expect(onSuggestionPress).toHaveBeenCalledExactlyOnceWith('Lisbon');
});
