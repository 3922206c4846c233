/*
 * Picks the legacy theme colour for a risk level. Low and medium share the brand colour, and a
 * level without a case of its own gets the inverse surface.
 */
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import type { AccountRiskLevel } from '../../logic/marginLevel';

export const getColorBasedOnRiskLevel = (riskLevel: AccountRiskLevel, theme: LegacyTheme): string => {
  const { brand, surface, text } = theme.colors.product;
  switch (riskLevel) {
    case 'low':
    case 'medium':
      return brand.primary;
    case 'high':
      return surface.negative.default;
    case 'hidden':
      return text.primary;
    default:
      return surface.inverse.primary;
  }
};
