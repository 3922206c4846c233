/*
 * Renders texts into a DOM and drives them with pointer and key events, to check that a pressed
 * link changes its underline and that its press does not reach the row around it. The underline is
 * read from computed styles, not from props.
 */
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
      <TextView testID="text">
        I have read the{' '}
        <TextView accessibilityRole="link" onPress={onLinkPress}>
          terms
        </TextView>
      </TextView>
    </Pressable>,
  );
  const link = screen.getByRole('link');
  // Reads the outer text along with the link, so that each comparison also shows that the text
  // around a pressed link stays as it was.
  const readLines = () =>
    [screen.getByTestId('text'), link].map((text) => getComputedStyle(text).textDecorationLine);
  const atRest = readLines();
  // A touch that becomes a scroll leaves without having been let go.
  for (const end of [fireEvent.pointerUp, fireEvent.pointerLeave]) {
    fireEvent.pointerDown(link);
    expect(readLines()).toEqual([atRest[0], 'underline']);
    end(link);
    expect(readLines()).toEqual(atRest);
  }

  fireEvent.keyDown(link, { key: 'Tab' });
  expect(onLinkPress).not.toHaveBeenCalled();
  // Both halves of the stroke are sent, and together they must count as one press.
  fireEvent.keyDown(link, { key: 'Enter' });
  fireEvent.keyUp(link, { key: 'Enter' });
  expect(onLinkPress).toHaveBeenCalledOnce();
  expect(onRowPress).not.toHaveBeenCalled();
});

it('so does a link that has an address of its own', () => {
  // `href` is not among the declared props, hence the cast. It reaches the platform's `Text` with
  // the rest of them.
  render(<TextView {...({ href: '#terms' } as object)}>terms</TextView>);
  const link = screen.getByText('terms');
  fireEvent.pointerDown(link);
  expect(getComputedStyle(link).textDecorationLine).toBe('underline');
});
