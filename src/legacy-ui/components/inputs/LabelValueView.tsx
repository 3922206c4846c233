/*
 * Lays out one row with a label at the start and its value at the end. The label and its optional
 * icon form a button unless `disabled` is true, and otherwise the same content sits in a plain
 * view.
 */
import { type StyleProp, type TextStyle, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type LabelValueViewProps = {
  label: string;
  value: string;
  icon?: IconName;
  iconSize?: number;
  iconTint?: string;
  /** Tells more about the value. Only the label takes the press. */
  onPress?: () => void;
  /**
   * By default true exactly when `onPress` is missing. A disabled label has no button role and
   * looks the same as an enabled one at rest.
   */
  disabled?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/**
 * Extends the press area above and below the label, but not sideways towards the value.
 */
const TOUCH_AREA = { top: 12, bottom: 12 };

export const LabelValueView = ({
  label,
  value,
  icon,
  iconSize,
  iconTint,
  onPress,
  disabled = !onPress,
  labelStyle,
  valueStyle,
  testID,
}: LabelValueViewProps) => {
  const styles = useStyles();
  const content = (
    <>
      <TextView preset="Body/SM" numberOfLines={1} style={[styles.text, styles.labelText, labelStyle]}>
        {label}
      </TextView>
      {icon && <IconView icon={icon} size={iconSize} tint={iconTint} />}
    </>
  );
  return (
    <View style={styles.row}>
      {disabled ? (
        <View testID={testID} style={styles.label}>
          {content}
        </View>
      ) : (
        <Pressable
          testID={testID}
          accessibilityRole="button"
          hitSlop={TOUCH_AREA}
          onPress={onPress}
          style={({ pressed }) => [styles.label, pressed && styles.pressed]}
        >
          {content}
        </Pressable>
      )}
      <TextView preset="Body/SM" numberOfLines={1} style={[styles.text, valueStyle]}>
        {value}
      </TextView>
    </View>
  );
};

/**
 * `labelText` must follow `text` to undo its `flexShrink: 0`. That way a long label is cut short
 * on its single line while the value keeps its width.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[8],
  },
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  text: { flexShrink: 0, includeFontPadding: false },
  labelText: { flexShrink: 1 },
  pressed: { opacity: 0.2 },
}));
