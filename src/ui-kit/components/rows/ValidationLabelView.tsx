/*
 * Draws a line of text with an optional icon on either side, coloured by its variant. The content
 * is built once and then put into one of two shells: a Pressable when there is an action that can
 * be taken, a plain View otherwise. Both shells share the container style, test ID and label, so a
 * label keeps its looks when its action comes or goes.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { TextView } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';
import { getTextColorForVariant, type ValidationVariant } from './rowStyles';

type ValidationLabelViewProps = {
  text: string;
  variant?: ValidationVariant;
  textPreset?: TextPreset;
  textStyles?: StyleProp<TextStyle>;
  icon?: IconName;
  iconTintColor?: string;
  iconPosition?: 'left' | 'right';
  onPress?: () => void;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
};

// A line of text is small for a finger. It reaches further down than up, where the field is.
const HIT_SLOP = { top: 8, bottom: 20 };

/** A short message on what somebody entered. */
export const ValidationLabelView = ({
  text,
  variant = 'default',
  textPreset = 'Label/XS',
  textStyles,
  icon,
  iconTintColor,
  iconPosition = 'left',
  onPress,
  disabled = false,
  containerStyle,
  testID = '',
  accessibilityLabel = text,
}: ValidationLabelViewProps) => {
  const styles = useStyles();
  // Without an icon this is undefined, and both places below draw nothing. The tint is
  // iconTintColor alone: neither the variant nor `disabled` reaches the icon.
  const mark = icon && <IconView icon={icon} size={16} tint={iconTintColor} />;
  const content = (
    <>
      {iconPosition === 'left' && mark}
      <TextView
        preset={textPreset}
        weight="semiBold"
        color={disabled ? 'disabled' : getTextColorForVariant(variant)}
        style={[styles.text, textStyles]}
      >
        {text}
      </TextView>
      {iconPosition === 'right' && mark}
    </>
  );
  // A disabled label lands here even with an onPress, so it loses the handler and the button role
  // together. One that merely has no action is not announced as disabled.
  if (!onPress || disabled) {
    return (
      <View
        testID={testID}
        accessibilityLabel={accessibilityLabel}
        accessibilityState={disabled ? { disabled } : undefined}
        style={[styles.container, containerStyle]}
      >
        {content}
      </View>
    );
  }
  return (
    <Pressable
      testID={testID}
      onPress={onPress}
      hitSlop={HIT_SLOP}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={({ pressed }) => [styles.container, containerStyle, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
};

/**
 * The text may shrink but not grow, so a long one stays within the row and an icon on the right
 * follows the words instead of the far edge.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  container: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  text: { flexGrow: 0, flexShrink: 1 },
  pressed: { opacity: 0.7 },
}));
