/*
 * Draws one choice of a filter as a row that acts as a radio button, with the label first and a
 * check mark at the end. It holds no state of its own: the parent passes in whether the row is
 * selected and gets the press back through `onPress`, so the mark changes only when the parent
 * renders the row with another `isSelected`.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { watchlistScreenTestIds } from '../../../components/watchlistScreenTestIds';

type WatchlistSubfilterViewProps = {
  /**
   * Only ends the test ID; what the user reads is `subfilterLabel`.
   */
  subfilter: string;
  subfilterLabel: string;
  isSelected: boolean;
  onPress: () => void;
};

/** One of the values that a filter can have. */
export const WatchlistSubfilterView = ({
  subfilter,
  subfilterLabel,
  isSelected,
  onPress,
}: WatchlistSubfilterViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      testID={`${watchlistScreenTestIds.filters.subFilterModal}.${subfilter}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <TextView preset="Subheading/SM" numberOfLines={1} style={styles.label}>
        {subfilterLabel}
      </TextView>
      <IconView icon="Check" size={20} style={!isSelected && styles.hidden} />
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8], paddingVertical: spacing[16] },
  pressed: { opacity: 0.7 },
  label: { flex: 1 },
  // It keeps its room, so that the labels stay where they are.
  hidden: { opacity: 0 },
}));
