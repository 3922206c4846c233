/*
 * Renders the components of a section into a DOM and checks them by role, name and text. Open,
 * switched on and similar states belong to the owner, so the tests play the owner: they look at
 * the callback and then render again with new props.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { BaseAccordion } from './BaseAccordion';
import { BaseCard } from './BaseCard';
import { BaseSwitch } from './BaseSwitch';
import { Section } from './Section';
import { SwitchAccordion } from './SwitchAccordion';
import { ToggleSwitch } from './ToggleSwitch';

/**
 * Gives zero insets to whatever reads the safe area. The toggle switch at the end is rendered
 * without it.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

// The queries look through the whole document, and `getBy…` throws on two matches, so a switch
// left over from an earlier row would break the next one.
afterEach(cleanup);

it('keeps the body of an accordion until it has closed', async () => {
  // At 50 ms the closing ends well within the time that `waitFor` keeps trying.
  const accordion = (isOpen: boolean) => (
    <BaseAccordion isOpen={isOpen} duration={50} body={<Text>Commission</Text>} />
  );
  const { rerender } = render(accordion(false), { wrapper });
  expect(screen.queryByText('Commission')).toBeNull();
  rerender(accordion(true));
  expect(screen.getByText('Commission')).toBeTruthy();
  rerender(accordion(false));
  // Still there straight after the closing starts: the body is dropped when the animation has
  // finished, not when the prop changes.
  expect(screen.getByText('Commission')).toBeTruthy();
  await waitFor(() => expect(screen.queryByText('Commission')).toBeNull());
});

// The last column lists the calls with their arguments: [[false]] is one call with false, and []
// is no call. The switch reports the value it should get, the opposite of its present one.
it.each([
  ['on', { value: true, disabled: false }, [[false]]],
  ['off', { value: false, disabled: false }, [[true]]],
  ['disabled', { value: true, disabled: true }, []],
])('a switch that is %s', (_state, props, calls) => {
  const onValueChange = vi.fn();
  render(<BaseSwitch title="Stop loss" onValueChange={onValueChange} {...props} />, { wrapper });
  const control = screen.getByRole('switch', { name: 'Stop loss', checked: props.value });
  // An enabled switch has no such attribute at all, hence null and not 'false'.
  expect(control.getAttribute('aria-disabled')).toBe(props.disabled ? 'true' : null);
  fireEvent.click(control);
  expect(onValueChange.mock.calls).toEqual(calls);
});

it('a card has a button only with both its text and its action', () => {
  const onButtonPress = vi.fn();
  const { rerender } = render(<BaseCard buttonText="Add funds" />, { wrapper });
  expect(screen.queryByRole('button')).toBeNull();
  // An empty text counts as no text, even with an action.
  rerender(<BaseCard buttonText="" onButtonPress={onButtonPress} />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<BaseCard buttonText="Add funds" onButtonPress={onButtonPress} />);
  fireEvent.click(screen.getByRole('button', { name: 'Add funds' }));
  expect(onButtonPress).toHaveBeenCalledOnce();
});

it('the title of a section is a button only when it explains something', () => {
  const onTooltipPress = vi.fn();
  const { rerender } = render(<Section title="Quantity" />, { wrapper });
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<Section title="Quantity" onTooltipPress={onTooltipPress} />);
  fireEvent.click(screen.getByRole('button', { name: 'Quantity' }));
  expect(onTooltipPress).toHaveBeenCalledOnce();
});

it('a switch accordion asks its owner, and has a body and an explanation only while it is on', () => {
  const onToggleSuccess = vi.fn();
  const accordion = (isSwitchedOn: boolean) => (
    <SwitchAccordion title="Stop loss" {...{ isSwitchedOn, onToggleSuccess }} onTooltipPress={() => {}}>
      <Text>Price</Text>
    </SwitchAccordion>
  );
  const { rerender } = render(accordion(false), { wrapper });
  fireEvent.click(screen.getByRole('switch', { name: 'Stop loss', checked: false }));
  // The click only asks. `isSwitchedOn` is still false here, so the body stays away until the
  // owner renders again with true.
  expect(onToggleSuccess.mock.calls).toEqual([[true]]);
  expect(screen.queryByText('Price')).toBeNull();
  expect(screen.queryByRole('button')).toBeNull();
  rerender(accordion(true));
  expect(screen.getByText('Price')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Stop loss' })).toBeTruthy();
});

// Travel is the width less the height: 38 - 22 = 16 by default and 48 - 24 = 24 for the second
// row. '50%' is no number, so the third row counts with the default width and gives 16 again.
it.each([
  [undefined, 16],
  [{ width: 48, height: 24 }, 24],
  [{ width: '50%' }, 16],
] as const)('the thumb of a toggle switch with the style %j travels %d', (style, travel) => {
  render(<ToggleSwitch isOn onToggle={() => {}} style={style} />);
  // The track is the first child of the switch and the thumb the first child of the track, so an
  // element put before either of them breaks this lookup. The switch is on from its first render,
  // so the offset can be read without waiting.
  const thumb = screen.getByRole('switch').firstElementChild?.firstElementChild as HTMLElement;
  expect(thumb.style.transform).toBe(`translateX(${travel}px)`);
});
