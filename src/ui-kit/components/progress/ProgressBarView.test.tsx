/*
 * Renders the bar with numbers, an animated value and nothing, and reads the fill's width and the
 * announced value from the DOM.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { makeMutable } from 'react-native-reanimated';
import { afterEach, expect, it } from 'vitest';
import { ProgressBarView } from './ProgressBarView';

afterEach(cleanup);

// Only the announced value is rounded: 33.4 fills 33.4% but is announced as 33. Where no plain
// number is given, null stands for a missing attribute.
it.each([
  ['a number', 40, '40%', '40'],
  ['a number below the scale', -10, '0%', '0'],
  ['a number above it', 150, '100%', '100'],
  ['a fraction', 33.4, '33.4%', '33'],
  ['a share of nothing', 0 / 0, '0%', '0'],
  ['an animated value', makeMutable(130), '100%', null],
  ['nothing', undefined, '0%', null],
])('shows and announces %s', (_, progress, width, announced) => {
  render(<ProgressBarView progress={progress} />);
  const bar = screen.getByRole('progressbar');
  expect((bar.firstElementChild as HTMLElement).style.width).toBe(width);
  expect(bar.getAttribute('aria-valuenow')).toBe(announced);
});
