/*
 * Checks that a chip's ground is red for a target below the market and not for one above, chosen
 * or not. It renders the real component with a bare view model and reads the colour from the
 * computed style.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { setRootStore } from '#/root/getRootStore';
import { PercentagePressableView } from './PercentagePressableView';

afterEach(cleanup);

// Each sign is tried in both looks, the pale and the solid, because they take their colours from
// different places in the theme.
it.each([
  [-5, undefined, true],
  [-5, -5, true],
  [5, undefined, false],
  [5, 5, false],
])('a target %i % from the market, with %s chosen, is red: %s', (percentage, selectedPercentage, isRed) => {
  // Returns the number as it came, since the text plays no part here. The store must be set before
  // rendering, as the component reads it while it renders.
  const numericFormatterStore = { formatNumber: ({ value }: { value: string }) => value };
  setRootStore({ foregroundStore: { numericFormatterStore } } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <PercentagePressableView viewModel={{ selectedPercentage } as never} percentage={percentage} />
    </SafeAreaInsetsContext>,
  );
  const { backgroundColor } = getComputedStyle(screen.getByRole('button'));
  // From "rgb(200, 30, 40)" this takes 200 and 30, and 200 > 30 counts as red.
  const [red = 0, green = 0] = backgroundColor.match(/\d+/g)!.map(Number);
  expect(red > green).toBe(isRed);
});
