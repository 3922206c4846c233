/*
 * Draws a link made of the localised word for more and a long arrow, and hands a press on it
 * straight to the caller. The arrow follows the reading direction, so it points left where the
 * layout runs from right to left.
 */
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Follows the last card of a row and leads to the whole list. */
export const MoreCardView = ({ onPress, testID }: { onPress: () => void; testID: string }) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="link"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <TextView preset="Label/XS" color="secondary">
        {useStrings().chart.options.more}
      </TextView>
      <IconView icon={isRTL ? 'ArrowLongLeft' : 'ArrowLongRight'} size={16} tint={styles.tint} />
    </Pressable>
  );
};

/**
 * The tint stands among the styles because the icon takes its colour as a prop, not through a
 * style.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  tint: colors.icon.secondary,
  card: { flexDirection: 'row', alignItems: 'center', gap: spacing[8], paddingHorizontal: spacing[12] },
  pressed: { opacity: 0.7 },
}));
