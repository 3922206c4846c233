import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** A row on the card of its group. */
export const useMenuRowStyle = makeStyles(({ theme: { colors, spacing } }) => ({
  paddingHorizontal: spacing[20],
  backgroundColor: colors.surface.desaturated.primary,
  // The next row lies over what reaches out of this one.
  outlineOffset: -2,
}));
