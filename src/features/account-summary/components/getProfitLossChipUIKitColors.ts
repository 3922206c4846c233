import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export const getProfitLossChipUIKitColors = (
  { colors: { text, surface } }: UIKitTheme,
  state: ProfitLossState | undefined,
): { color: string; backgroundColor: string } => {
  if (state === 'positive')
    return { color: text.positive.boldest, backgroundColor: surface.accent.green.subtler };
  if (state === 'negative')
    return { color: text.negative.boldest, backgroundColor: surface.accent.red.subtler };
  return { color: text.primary, backgroundColor: surface.tonal.default };
};
