/*
 * Draws a group of boxes twice and counts the fades through a fake `animate`.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { SettledFromStart, Settling } from './Settling';

afterEach(cleanup);

it('a screen begins with its boxes in sight, and only those that come later fade in', () => {
  const animate = vi.fn();
  HTMLElement.prototype.animate = animate;
  const draw = (names: string[]) => (
    <SettledFromStart>
      {names.map((name) => (
        <Settling key={name} duration={200} />
      ))}
    </SettledFromStart>
  );
  // Layout effects of children run before their parent's, so both boxes still find the group's
  // flag false.
  const { rerender } = render(draw(['figures', 'portfolio']));
  expect(animate).not.toHaveBeenCalled();
  // The keys keep the old boxes mounted, so only `alerts` fades.
  rerender(draw(['figures', 'alerts', 'portfolio']));
  expect(animate).toHaveBeenCalledOnce();
});
