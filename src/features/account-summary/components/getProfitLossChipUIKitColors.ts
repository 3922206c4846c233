/*
 * Gives the profit and loss chip its text and background colours.
 */
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export const getProfitLossChipUIKitColors = (
  { colors: { surface, text, trend } }: UIKitTheme,
  state: ProfitLossState | undefined,
): { color: string; backgroundColor: string } => {
  // A neutral state and an unknown one share the plain colours below, so only a real gain or loss
  // is coloured.
  if (state === 'positive' || state === 'negative') return trend[state].pill;
  return { color: text.primary, backgroundColor: surface.tonal.default };
};
