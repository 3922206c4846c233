/*
 * Renders the bar and follows its width through the animation, from the first frame to the end.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { BaseProgressBar } from './BaseProgressBar';

afterEach(cleanup);

it('grows from nothing to its percentage', async () => {
  render(<BaseProgressBar testID="bar" progress={40} />);
  // This style object is live, so reading it again later gives the current width.
  const { style } = screen.getByTestId('bar-progress');
  expect(style.width).toBe('0%');
  await waitFor(() => expect(style.width).toBe('40%'), { timeout: 3000 });
});
