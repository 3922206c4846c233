/*
 * Holds the styles that an instrument's card and its loading outline share, so that both have the
 * same box. The theme is returned among them, which lets a card read a typeface without calling
 * another hook.
 */
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** How high a card is, and how high at least while it loads. */
export const CARD_HEIGHT = 56;

export const useCardStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing } = theme;
  return {
    theme,
    card: {
      minWidth: 145,
      justifyContent: 'center',
      marginEnd: spacing[12],
      paddingHorizontal: spacing[12],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.tonal.default,
    },
    pressed: { backgroundColor: colors.surface.tonal.bold },
    figures: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
    loader: { flex: 1, minHeight: CARD_HEIGHT },
    block: { borderRadius: radius.sm },
    nameBlock: { marginBottom: spacing[4] },
  };
});
