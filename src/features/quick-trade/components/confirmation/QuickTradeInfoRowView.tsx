/*
 * Draws one row of the confirmation, with a label on the left and one or two figures on the right.
 * Given onHelpPress, the label becomes a button that tells screen readers whether its explanation
 * is open; otherwise it is plain text. The caller holds that open state and draws the explanation,
 * so the row keeps no state. The figures go on to FigureView unread.
 */
import { View } from 'react-native';
import { HelpIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { Pressable } from '#/platform/controls/Pressable';
import type { Derived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FigureView } from './FigureView';

type QuickTradeInfoRowViewProps = {
  label: string;
  value: Derived<string>;
  /** Stands after the value. */
  extraValue?: Derived<string>;
  /** Shows and hides an explanation below the row. */
  onHelpPress?: () => void;
  /**
   * Matters only together with onHelpPress, as the plain label ignores it.
   */
  isHelpOpen?: boolean;
  /**
   * A prefix: the elements get it with .help, .value or .extraValue behind it.
   */
  testID: string;
};

/**
 * Ties the help icon to the last word of the label; at a plain space a long label could break and
 * leave the icon alone on the next line.
 */
const NO_BREAK_SPACE = '\u00A0';

export const QuickTradeInfoRowView = ({
  label,
  value,
  extraValue,
  onHelpPress,
  isHelpOpen = false,
  testID,
}: QuickTradeInfoRowViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      {onHelpPress ? (
        <Pressable
          testID={`${testID}.help`}
          accessibilityRole="button"
          accessibilityLabel={label}
          accessibilityState={{ expanded: isHelpOpen }}
          hitSlop={12}
          onPress={onHelpPress}
          style={({ pressed }) => [styles.label, pressed && styles.pressed]}
        >
          <TextView preset="Body/SM" color="secondary">
            {label + NO_BREAK_SPACE}
            <HelpIconSVG width={16} fillSecondary={styles.iconColor} style={styles.icon} />
          </TextView>
        </Pressable>
      ) : (
        <TextView preset="Body/SM" color="secondary" style={styles.label}>
          {label}
        </TextView>
      )}
      <View style={styles.values}>
        <FigureView testID={`${testID}.value`} value={value} style={styles.value} />
        {extraValue !== undefined && (
          <FigureView testID={`${testID}.extraValue`} value={extraValue} style={styles.extraValue} />
        )}
      </View>
    </View>
  );
};

/**
 * A long label wraps at 70% of the row, which leaves room for the figures; these wrap in their
 * turn, and extraValue then drops below value.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  iconColor: colors.icon.secondary,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[8],
  },
  label: { maxWidth: '70%', flexShrink: 1 },
  pressed: { opacity: 0.2 },
  // It stands on the line of the letters, which lies above their middle.
  icon: { transform: [{ translateY: 3 }] },
  values: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'flex-end',
    columnGap: spacing[4],
  },
  value: typeface.label.sm,
  extraValue: { color: colors.text.secondary },
}));
