/*
 * Renders four steps and compares the width of the fill in each bar, for a step under way, one at
 * zero, none begun and all passed.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { StepProgressView } from './StepProgressView';

afterEach(cleanup);

// In the first case the 10% is the default for a current step without progress.
it.each([
  [{ currentStep: 2 }, '100% 10% 0% 0%'],
  [{ currentStep: 2, currentStepProgress: 0 }, '100% 0% 0% 0%'],
  [{ currentStep: 0 }, '0% 0% 0% 0%'],
  [{ currentStep: 5 }, '100% 100% 100% 100%'],
])('fills four bars for %o', (progress, widths) => {
  render(<StepProgressView countOfSteps={4} {...progress} theme={lightTheme} testID="steps" />);
  const fills = screen.getAllByRole('progressbar').map((bar) => bar.firstElementChild as HTMLElement);
  expect(fills.map(({ style }) => style.width).join(' ')).toBe(widths);
});
