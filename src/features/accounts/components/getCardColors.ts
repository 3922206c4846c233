import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

/** The card of the active account is dark in both appearances. */
export const getCardColors = ({ colors, darkColors }: LegacyTheme, isActive: boolean) => {
  const { surface, text } = (isActive ? darkColors : colors).product;
  return {
    background: isActive ? colors.product.background.card : surface.secondary,
    strong: text.primary,
    subdued: text.secondary,
    tonal: surface.tonal.bold,
  };
};
