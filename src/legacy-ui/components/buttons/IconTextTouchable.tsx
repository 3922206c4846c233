/*
 * Draws a button with a text and an optional icon on either side of it, and dims the whole row
 * while it is pressed.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';

type IconTextTouchableProps = {
  text: string;
  onPress: () => void;
  /** The whole look of the text. */
  textStyles?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  icon?: ReactNode;
  iconPosition?: 'left' | 'right';
  /**
   * The text gets the same ID with `.text` added. Without an ID the text's stays empty too, rather
   * than becoming a bare `.text`.
   */
  testID?: string;
};

/**
 * The pressed style comes after `containerStyle`, so an opacity set by the caller does not hide
 * the press.
 */
export const IconTextTouchable = ({
  text,
  onPress,
  textStyles,
  containerStyle,
  disabled = false,
  icon,
  iconPosition = 'left',
  testID = '',
}: IconTextTouchableProps) => (
  <Pressable
    {...testProps(testID)}
    accessibilityRole="button"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.row, containerStyle, pressed && styles.pressed]}
  >
    {iconPosition === 'left' && icon}
    <Text {...testProps(testID && `${testID}.text`)} style={textStyles}>
      {text}
    </Text>
    {iconPosition === 'right' && icon}
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
});
