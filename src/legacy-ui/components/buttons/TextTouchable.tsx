/*
 * Draws a text that can be tapped, either as a button or as a tab. It keeps no state: whether it
 * is expanded or selected comes from the caller and is only announced to assistive technology,
 * without changing the look.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';

type TextTouchableProps = {
  text?: string;
  onPress?: () => void;
  /** The whole look of the text. */
  textStyles?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Blocks taps and is announced, but does not dim the text; that is up to `textStyles`.
   */
  disabled?: boolean;
  /** For a text that opens and closes something. */
  isExpanded?: boolean;
  accessibilityRole?: 'button' | 'tab';
  isSelected?: boolean;
  testID?: string;
};

/**
 * Adds 12 + 12 = 24 to the height that answers to a tap and nothing to the width.
 */
const SLOP = { top: 12, bottom: 12 };

export const TextTouchable = ({
  text,
  onPress,
  textStyles,
  containerStyle,
  disabled = false,
  isExpanded,
  accessibilityRole = 'button',
  isSelected,
  testID = '',
}: TextTouchableProps) => (
  <Pressable
    {...testProps(testID)}
    accessibilityRole={accessibilityRole}
    accessibilityState={{ disabled, expanded: isExpanded, selected: isSelected }}
    disabled={disabled}
    hitSlop={SLOP}
    onPress={onPress}
    // By this name monitoring knows a tap.
    dd-action-name={text}
    style={({ pressed }) => [containerStyle, pressed && { opacity: 0.4 }]}
  >
    <Text style={textStyles}>{text}</Text>
  </Pressable>
);
