/*
 * Renders icons through `IconView` into a DOM and reads the markup back. Checked are the rule by
 * which a tint reaches a drawing, the precedence of the tint over the caller's stroke, and the
 * switch to a button once there is something to press.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { IconView } from './IconView';
import { ICONS, type IconName } from './iconList';

// Unmounts what a test has rendered, so that the role query in the last test can't meet an icon
// left by an earlier one.
afterEach(cleanup);

/**
 * Must differ from the colours that the pictures carry themselves, or one of them would count as
 * tinted.
 */
const TINT = '#123456';

it('tints every icon but those with colours of their own', () => {
  const untinted = (Object.keys(ICONS) as IconName[]).filter((icon) => {
    const { container } = render(<IconView icon={icon} tint={TINT} />);
    // The markup holds the attributes of the svg and of its shapes, so the tint is found whether
    // it lands on the root or on a single path.
    return !container.innerHTML.includes(TINT);
  });
  // The order matters too: it is that of the keys in `ICONS`. A new picture with its own colours
  // belongs in this list at its key's place.
  expect(untinted).toEqual(['EmptyAlertsBell', 'GoogleLogo', 'MaintenanceMode', 'Zelvarin']);
});

it("prefers the tint to the caller's stroke", () => {
  // `Close` takes the tint as its stroke, which replaces "red". No rule sets a stroke width, so
  // the caller's 1 stays in place of the default 1.75.
  const { container } = render(<IconView icon="Close" tint={TINT} stroke="red" strokeWidth={1} />);
  const drawing = container.querySelector('svg')!;
  expect([drawing.getAttribute('stroke'), drawing.getAttribute('stroke-width')]).toEqual([TINT, '1']);
});

it('is a button when it can be pressed', () => {
  const onPress = vi.fn();
  render(<IconView icon="Close" accessibilityLabel="Clear history" onPress={onPress} />);
  // No role is passed in, so this also covers the default role of a pressable icon.
  fireEvent.click(screen.getByRole('button', { name: 'Clear history' }));
  expect(onPress).toHaveBeenCalledOnce();
});
