/*
 * Draws a pill-shaped button with a leading icon, a short label and a chevron. Only the label is
 * taken out of the props; the others are spread onto Pressable, and the presence of a press
 * handler also settles whether the button is enabled.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ProfileMenuAccountBadgeViewProps = {
  label: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  testID?: string;
};

const ICON_SIZE = 16;
/**
 * Given to hitSlop, so a touch up to 8 points outside the pill still counts, while the layout
 * keeps its size.
 */
const REACH = 8;

/**
 * The spread comes first, so the role, hit area and style set after it win over the same names in
 * it. Without onPress the pill is still drawn, but disabled.
 */
export const ProfileMenuAccountBadgeView = ({ label, ...button }: ProfileMenuAccountBadgeViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      {...button}
      accessibilityRole="button"
      disabled={!button.onPress}
      hitSlop={REACH}
      style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
    >
      <IconView icon="Zelvarin" size={ICON_SIZE} />
      <TextView preset="Label/SM">{label}</TextView>
      <IconView icon="ChevronRight" size={ICON_SIZE} style={isRTL && styles.mirrored} />
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    paddingVertical: spacing[4],
    paddingHorizontal: spacing[8],
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { opacity: 0.7 },
  mirrored: { transform: [{ scaleX: -1 }] },
}));
