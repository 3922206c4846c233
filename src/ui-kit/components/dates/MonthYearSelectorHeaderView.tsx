/*
 * Draws the row above a calendar: the month's label with its chevron on one side, two arrows on
 * the other. It keeps no state. The owner says through isExpanded which way the chevron points and
 * through the disabled flags which arrows can be pressed, and hears of presses through the three
 * handlers.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { CalendarTitleToggleView } from './CalendarTitleToggleView';
import { MonthArrowView } from './MonthArrowView';

type MonthYearSelectorHeaderViewProps = {
  testID?: string;
  label: string;
  /** Whether the wheels are shown. */
  isExpanded: boolean;
  accessibilityLabel?: string;
  /**
   * An arrow that gets no flag is enabled, as MonthArrowView falls back to false. One that is
   * disabled and has no label is hidden from screen readers.
   */
  leftArrowDisabled?: boolean;
  rightArrowDisabled?: boolean;
  leftArrowLabel?: string;
  rightArrowLabel?: string;
  onHeaderPress?: () => void;
  onLeftArrowPress?: () => void;
  onRightArrowPress?: () => void;
};

/** The month with a chevron that opens the wheels, and the arrows to the months beside it. */
export const MonthYearSelectorHeaderView = ({
  testID,
  label,
  isExpanded,
  accessibilityLabel,
  leftArrowDisabled,
  rightArrowDisabled,
  leftArrowLabel,
  rightArrowLabel,
  onHeaderPress,
  onLeftArrowPress,
  onRightArrowPress,
}: MonthYearSelectorHeaderViewProps) => {
  const styles = useStyles();
  // With the testID "picker" the toggle becomes "picker.toggle". Without a testID the parts get
  // none either.
  const part = (name: string) => testID && `${testID}.${name}`;
  return (
    <View testID={testID} style={styles.row}>
      <CalendarTitleToggleView
        testID={part('toggle')}
        label={label}
        isOpen={isExpanded}
        accessibilityLabel={accessibilityLabel}
        onPress={onHeaderPress}
        style={styles.toggle}
      >
        <View style={styles.chevron}>
          <IconView icon={isExpanded ? 'ArrowUpFilled' : 'ArrowDownFilled'} size={16} />
        </View>
      </CalendarTitleToggleView>
      <View style={styles.arrows}>
        <MonthArrowView
          testID={part('leftArrow')}
          leadsTo="previous"
          disabled={leftArrowDisabled}
          accessibilityLabel={leftArrowLabel}
          onPress={onLeftArrowPress}
          hitSlop={styles.touchMargin}
        />
        <MonthArrowView
          testID={part('rightArrow')}
          leadsTo="next"
          disabled={rightArrowDisabled}
          accessibilityLabel={rightArrowLabel}
          onPress={onRightArrowPress}
          hitSlop={styles.touchMargin}
        />
      </View>
    </View>
  );
};

/**
 * touchMargin is a plain length and no style: it goes to the hitSlop of both arrows. Above half of
 * the gap in `arrows`, their touch areas would overlap.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: {
    height: spacing[56],
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
    paddingHorizontal: spacing[16],
  },
  toggle: { flexShrink: 1, alignSelf: 'stretch' },
  chevron: { width: 16, height: 20, paddingTop: spacing[4] },
  arrows: { flexDirection: 'row', gap: spacing[16] },
  touchMargin: spacing[8],
}));
