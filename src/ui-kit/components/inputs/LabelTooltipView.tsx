/*
 * Shows a label in a row with an optional info button. The button exists only when onInfoPress is
 * given; it borrows the label as its accessible name and is disabled together with the field. Both
 * test ids derive from the given one, so "code" yields "code.label" and "code.infoButton".
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import type { FontWeightName, TextColorName, TextPreset } from '../text/textStyles';
import { IconButtonView } from './IconButtonView';

type LabelTooltipViewProps = {
  label?: string;
  labelTextPreset?: TextPreset;
  labelColor?: TextColorName;
  labelWeight?: FontWeightName;
  labelStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Puts a button beside the label that tells more about the field. */
  onInfoPress?: () => void;
  isDisabled?: boolean;
  iconTintColor?: string;
  iconSize?: number;
};

export const LabelTooltipView = ({
  label,
  labelTextPreset = 'Label/SM',
  labelColor = 'default',
  labelWeight,
  labelStyle,
  style,
  testID,
  onInfoPress,
  isDisabled,
  iconTintColor,
  iconSize = 16,
}: LabelTooltipViewProps) => {
  const styles = useStyles();
  return (
    <View style={[styles.row, style]}>
      <TextView
        testID={testID && `${testID}.label`}
        preset={labelTextPreset}
        color={labelColor}
        weight={labelWeight}
        style={[styles.label, labelStyle]}
      >
        {label}
      </TextView>
      {onInfoPress && (
        <IconButtonView
          testID={testID && `${testID}.infoButton`}
          icon="Information"
          accessibilityLabel={label}
          size={iconSize}
          tint={iconTintColor}
          disabled={isDisabled}
          hitSlop={INFO_TOUCH_AREA}
          onPress={onInfoPress}
        />
      )}
    </View>
  );
};

/**
 * Around the default icon of 16 this makes a touch area of 16 + 16 + 16 = 48 across and 16 + 16 +
 * 8 = 40 down. The shorter reach at the bottom overlaps less with the field under the label.
 */
const INFO_TOUCH_AREA = { top: 16, bottom: 8, left: 16, right: 16 };

/**
 * The label may shrink, so a long one wraps within the row instead of pushing the button out of
 * it.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  label: { flexShrink: 1 },
}));
