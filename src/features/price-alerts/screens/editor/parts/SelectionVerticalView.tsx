/*
 * Draws one card of a radio group with an optional icon, a title and an optional description. The
 * parent owns the selection and passes it in as `selected`; a press just calls `onPress`, also on
 * a card that is already selected.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type SelectionVerticalViewProps = {
  onPress: () => void;
  title: string;
  /**
   * An empty text is treated like none, so no blank line with its gap is drawn.
   */
  description?: string;
  selected: boolean;
  Icon?: ReactNode;
  /**
   * Applied last, so it wins over the card's own looks, those for selected and pressed included.
   */
  style?: StyleProp<ViewStyle>;
};

/** One answer of several, with what it means. */
export const SelectionVerticalView = ({
  onPress,
  title,
  description,
  selected,
  Icon,
  style,
}: SelectionVerticalViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityState={{ selected }}
      onPress={onPress}
      style={({ pressed }) => [styles.card, selected && styles.selected, pressed && styles.pressed, style]}
    >
      {Icon}
      <View style={styles.texts}>
        <TextView preset="Label/SM">{title}</TextView>
        {!!description && (
          <TextView preset="Body/XS" color="secondary">
            {description}
          </TextView>
        )}
      </View>
    </Pressable>
  );
};

/**
 * The border is there from the start, only transparent, so the content does not shift when the
 * card is selected.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    padding: spacing[16],
    borderWidth: stroke.xs,
    borderColor: 'transparent',
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  selected: { borderColor: colors.stroke.brand.default },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: spacing[4] },
}));
