/*
 * Lays out a group of menu rows as a rounded card with a shadow, under an optional heading. The
 * style from outside applies to the whole group, heading included, and not to the card.
 */
import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type MenuActionGroupViewProps = PropsWithChildren<{ title?: string; style?: StyleProp<ViewStyle> }>;

/**
 * Two hex digits of opacity, 31 of 255 or about 12%. They are appended to the shadow colour, which
 * must therefore be a six-digit hex value.
 */
const SHADOW_ALPHA = '1F';

/** A card that holds rows of a menu. */
export const MenuActionGroupView = ({ title, style, children }: MenuActionGroupViewProps) => {
  const styles = useStyles();
  return (
    <View style={[styles.group, style]}>
      {!!title && (
        <TextView preset="Label/SM" accessibilityRole="header">
          {title}
        </TextView>
      )}
      <View style={styles.card}>{children}</View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, elevation, radius, spacing } }) => ({
  group: { gap: spacing[12] },
  card: {
    paddingVertical: spacing[8],
    borderRadius: radius.md,
    backgroundColor: colors.surface.desaturated.primary,
    boxShadow: `0 2px 16px ${elevation.brand.subtle}${SHADOW_ALPHA}`,
  },
}));
