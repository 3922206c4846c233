/*
 * Lays out a label and its description beside a switch. The row keeps no state: it hands the
 * switch the caller's value and passes each wished change back.
 */
import { View } from 'react-native';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type TradePreferenceRowProps = {
  label: string;
  description: string;
  value: boolean;
  /**
   * Receives the wished value. The row goes on showing value until the caller changes it, so a
   * caller can ask for consent first.
   */
  onValueChange: (value: boolean) => void;
  /**
   * Greys out both texts as well as disabling the switch.
   */
  disabled?: boolean;
  /**
   * Set on the switch, not on the row.
   */
  testID: string;
};

/** One way of trading, and the switch that turns it on. */
export const TradePreferenceRow = ({
  label,
  description,
  value,
  onValueChange,
  disabled = false,
  testID,
}: TradePreferenceRowProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <TextView preset="Label/SM" color={disabled ? 'disabled' : 'default'}>
          {label}
        </TextView>
        <TextView preset="Body/XS" color={disabled ? 'disabled' : 'secondary'}>
          {description}
        </TextView>
      </View>
      <BaseSwitch
        testId={testID}
        accessibilityLabel={label}
        value={value}
        onValueChange={onValueChange}
        disabled={disabled}
      />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16], paddingVertical: spacing[8] },
  texts: { flex: 1, gap: spacing[2] },
}));
