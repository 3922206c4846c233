/*
 * Renders the control into a DOM and checks three things: which ARIA attributes a role and a state
 * turn into, that a double click does not press the control that replaces the first, and that a
 * busy control ignores clicks without being natively disabled.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { Pressable } from '#/platform/controls/Pressable';

afterEach(cleanup);

it.each([
  ['tab', { selected: true }, ['aria-selected=true']],
  ['tab', { selected: false }, ['aria-selected=false']],
  ['radio', { selected: true }, ['aria-checked=true']],
  ['radio', { selected: false }, ['aria-checked=false']],
  ['button', { selected: true }, ['aria-current=true']],
  ['button', { selected: false }, []],
  ['button', { selected: true, expanded: true }, ['aria-expanded=true']],
] as const)('a %s that is %j tells a browser %j', (role, state, expected) => {
  render(<Pressable accessibilityRole={role} accessibilityState={state} />);
  // The whole list is compared, so an attribute too many fails as surely as a missing one: an
  // unselected button must have none.
  const told = [...screen.getByRole(role).attributes].map(({ name, value }) => `${name}=${value}`);
  expect(told.filter((attribute) => attribute.startsWith('aria-'))).toEqual(expected);
});

/** Another control takes the place of the first as soon as that is pressed. */
const Screens = ({ onPress }: { onPress: () => void }) => {
  const [isNext, setIsNext] = useState(false);
  return isNext ? (
    <Pressable key="next" testID="control" onPress={onPress} />
  ) : (
    <Pressable key="first" testID="control" onPress={() => setIsNext(true)} />
  );
};

it('the second half of a double click does not press what the first has brought under the mouse', async () => {
  const onPress = vi.fn();
  render(<Screens onPress={onPress} />);
  const click = async (detail: number) => {
    // Looked up anew for each click, since the first one replaces the element.
    const control = screen.getByTestId('control');
    // `detail` is the click count: 2 marks the second half of a double click, 1 a fresh press.
    for (const type of ['mouseDown', 'mouseUp', 'click'] as const) fireEvent[type](control, { detail });
    await new Promise((resolve) => setTimeout(resolve));
  };

  await click(1);
  await click(2);
  expect(onPress).not.toHaveBeenCalled();
  // A single click must get through again: nothing left over from the double click may swallow it.
  await click(1);
  expect(onPress).toHaveBeenCalledOnce();
});

it('a busy control takes no press, and the browser leaves it the focus', () => {
  const onPress = vi.fn();
  const draw = (busy: boolean) => (
    <Pressable accessibilityRole="button" disabled={busy} accessibilityState={{ busy }} onPress={onPress} />
  );
  const { rerender } = render(draw(true));
  const control = screen.getByRole('button');
  fireEvent.click(control);
  // The focus itself is not tested, only that the element lacks the native disabled state that
  // would cost it the focus.
  expect([control.matches(':disabled'), onPress.mock.calls.length]).toEqual([false, 0]);
  rerender(draw(false));
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledOnce();
});
