import type { MarginLevelStatus } from '#/features/account-summary/logic/marginLevel';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

/** The colours of the gauge's arc, of its ring, of the ring's outline, and of the margin in use. */
export type RiskLevelChipColors = { label: string; tintColor: string; strokeColor: string; margin: string };

export const getRiskLevelChipColors = (
  status: MarginLevelStatus['status'],
  { colors: { stroke, surface, text } }: UIKitTheme,
): RiskLevelChipColors => {
  switch (status) {
    case 'healthy':
    case 'monitor':
      return {
        label: text.brand.default,
        tintColor: surface.accent.blue.subtler,
        strokeColor: stroke.brand.default,
        margin: text.primary,
      };
    case 'marginCall':
    case 'stopOut':
      return {
        label: text.negative.default,
        tintColor: surface.accent.red.subtler,
        strokeColor: stroke.accent.red.default,
        margin: text.negative.default,
      };
    case 'unknown':
    case 'hidden':
      return {
        label: 'transparent',
        tintColor: surface.tonal.bold,
        strokeColor: 'transparent',
        margin: text.primary,
      };
  }
};
