import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Rows of the drawer that belong together, with a line below them. */
export const MenuGroupView = ({
  hasDivider = true,
  children,
}: PropsWithChildren<{ hasDivider?: boolean }>) => {
  const styles = useStyles();
  return <View style={[styles.group, hasDivider && styles.divider]}>{children}</View>;
};

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  group: { paddingVertical: spacing[4] },
  divider: { borderBottomWidth: stroke.xs, borderColor: colors.stroke.secondary },
}));
