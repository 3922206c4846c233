import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from './TextView';

afterEach(cleanup);

it('a link in a text answers to a press, and Enter presses it alone', () => {
  const onLinkPress = vi.fn();
  const onRowPress = vi.fn();
  render(
    <Pressable onPress={onRowPress}>
      <TextView>
        I have read the{' '}
        <TextView accessibilityRole="link" onPress={onLinkPress}>
          terms
        </TextView>
      </TextView>
    </Pressable>,
  );
  const link = screen.getByRole('link');
  const readLine = () => getComputedStyle(link).textDecorationLine;
  const atRest = readLine();
  fireEvent.pointerDown(link);
  expect(readLine()).toBe('underline');
  // A touch that becomes a scroll leaves without having been let go.
  fireEvent.pointerLeave(link);
  expect(readLine()).toBe(atRest);

  fireEvent.keyDown(link, { key: 'Enter' });
  fireEvent.keyUp(link, { key: 'Enter' });
  expect(onLinkPress).toHaveBeenCalledOnce();
  expect(onRowPress).not.toHaveBeenCalled();
});
