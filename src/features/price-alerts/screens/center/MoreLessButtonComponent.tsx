/*
 * Draws the button that expands or collapses a card. It holds no state: the owner passes
 * `isExpanded`, gets the press and renders it again with the new value.
 */
import { useStrings } from '#/localisation/useStrings';
import { Transitioning } from '#/platform/animation/Transitioning';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';

/**
 * `count` appears in the label of a closed card alone.
 */
type MoreLessButtonComponentProps = { count: number; isExpanded: boolean; onPress: () => void };

/** Opens and closes a card. */
export const MoreLessButtonComponent = ({ count, isExpanded, onPress }: MoreLessButtonComponentProps) => {
  const styles = useStyles();
  // `expand` is a function that puts the count into its text, `collapse` a plain string.
  const { collapse, expand } = useStrings().priceAlerts.allCenter;
  // One chevron is turned by 180 degrees instead of being swapped for another icon, which gives
  // the transition a transform to animate. The expanded state is also set for screen readers,
  // which can't see the turn.
  return (
    <Pressable
      testID={priceAlertTestIds.center.expandButton}
      accessibilityRole="button"
      accessibilityState={{ expanded: isExpanded }}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Transitioning property="transform" style={{ transform: [{ rotate: isExpanded ? '180deg' : '0deg' }] }}>
        <IconView icon="ChevronDown" size={16} />
      </Transitioning>
      <TextView preset="Label/XS">{isExpanded ? collapse : expand(count)}</TextView>
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  button: {
    minHeight: spacing[48],
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
  },
  pressed: { opacity: 0.4 },
}));
