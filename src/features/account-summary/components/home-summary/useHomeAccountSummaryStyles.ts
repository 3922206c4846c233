import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Of the card, whether its figures are there or not. */
export const useHomeAccountSummaryStyles = makeStyles(
  ({ theme: { colors, radius, spacing, typeface }, fontScale }) => ({
    card: {
      gap: spacing[8],
      padding: spacing[12],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.secondary,
    },
    row: { flexDirection: 'row', gap: spacing[12] },
    lineHeight: typeface.label.xs.lineHeight * fontScale,
  }),
);
