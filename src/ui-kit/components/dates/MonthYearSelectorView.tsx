/*
 * Lays out a header, two wheels side by side and a footer with two buttons. It holds no choice of
 * its own: a wheel reports an index, the owner stores it and hands it back as the selected index,
 * which places the wheel. Cancel and confirm carry no value, so the owner must already know the
 * choice, and must itself undo it on cancel if it should not last. The header's arrows are
 * disabled here, as the month is changed on the wheel.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ButtonView } from '../buttons/ButtonView';
import { KeepFreeView } from '../layout/KeepFreeView';
import { MonthYearSelectorHeaderView } from './MonthYearSelectorHeaderView';
import { WheelBandView } from './WheelBandView';
import { WheelColumnView } from './WheelColumnView';
import type { WheelItem } from './wheel';

type MonthYearSelectorViewProps = {
  testID?: string;
  months: readonly WheelItem[];
  years: readonly WheelItem[];
  /**
   * A position in `months`, not an item's id, and counted from 0. The same holds for the year and
   * for what both change handlers receive.
   */
  selectedMonthIndex: number;
  selectedYearIndex: number;
  onMonthChange: (index: number) => void;
  onYearChange: (index: number) => void;
  cancelButtonText: string;
  onCancel: () => void;
  confirmButtonText: string;
  onConfirm: () => void;
  headerLabel: string;
  headerAccessibilityLabel?: string;
  /**
   * The header is always drawn expanded here, so a press on it is the owner's cue to leave the
   * wheels.
   */
  onHeaderPress: () => void;
};

/** A month and a year, each chosen on a wheel. */
export const MonthYearSelectorView = ({
  testID,
  months,
  years,
  selectedMonthIndex,
  selectedYearIndex,
  onMonthChange,
  onYearChange,
  cancelButtonText,
  onCancel,
  confirmButtonText,
  onConfirm,
  headerLabel,
  headerAccessibilityLabel,
  onHeaderPress,
}: MonthYearSelectorViewProps) => {
  const styles = useStyles();
  const part = (name: string) => testID && `${testID}.${name}`;
  // Both wheels carry the same label. The visible one steps in when no spoken one is given.
  const wheelLabel = headerAccessibilityLabel ?? headerLabel;
  return (
    <View testID={testID} style={styles.frame}>
      <MonthYearSelectorHeaderView
        testID={part('header')}
        label={headerLabel}
        isExpanded
        accessibilityLabel={headerAccessibilityLabel}
        onHeaderPress={onHeaderPress}
        leftArrowDisabled
        rightArrowDisabled
      />
      <View style={styles.wheels}>
        <WheelBandView />
        <View style={styles.wheel}>
          <WheelColumnView
            testID={part('monthColumn')}
            accessibilityLabel={wheelLabel}
            items={months}
            selectedIndex={selectedMonthIndex}
            onChange={onMonthChange}
          />
        </View>
        <View style={styles.wheel}>
          <WheelColumnView
            testID={part('yearColumn')}
            accessibilityLabel={wheelLabel}
            items={years}
            selectedIndex={selectedYearIndex}
            onChange={onYearChange}
          />
        </View>
      </View>
      <View style={styles.footer}>
        <ButtonView
          testID={part('cancelButton')}
          variant="tonal"
          size="sm"
          text={cancelButtonText}
          onPress={onCancel}
        />
        <ButtonView
          testID={part('confirmButton')}
          variant="neutral"
          size="sm"
          text={confirmButtonText}
          onPress={onConfirm}
        />
        <KeepFreeView />
      </View>
    </View>
  );
};

/**
 * Both wheels have flex 1 and so halve the width. The band between them in the tree is positioned
 * absolutely and takes no share; it is drawn before the wheels, so it lies behind their text.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  frame: { width: '100%', backgroundColor: colors.surface.primary },
  wheels: { marginTop: spacing[4], flexDirection: 'row' },
  wheel: { flex: 1 },
  footer: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: spacing[8],
    paddingHorizontal: spacing[20],
    paddingVertical: spacing[16],
  },
}));
