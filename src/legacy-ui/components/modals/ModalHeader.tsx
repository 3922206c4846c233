/*
 * Draws the top row of a sheet: an icon that closes it at the start edge, and a centred title with
 * an optional element before it. The icon is positioned outside the row's flow, so the title block
 * makes room for it by padding, equally on both sides.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '#/platform/text/Text';
import { useKit } from '#/ui-kit/KitProvider';
import { PressableView } from '../buttons/PressableView';
import { SvgButton } from '../buttons/SvgButton';
import type { LegacyIcon } from '../icons/LegacyIcon';
import { useModalHeaderStyles } from './useModalHeaderStyles';

type ModalHeaderProps = {
  text?: string;
  /** Closes the sheet. It is drawn together with `onPress` only. */
  icon?: LegacyIcon;
  /**
   * For the icon alone. A press on the title goes to `onTitlePress`.
   */
  onPress?: () => void;
  /**
   * Makes the title a button for touch and for screen readers.
   */
  onTitlePress?: () => void;
  textLeftElement?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

export const ModalHeader = ({
  text,
  icon,
  onPress,
  onTitlePress,
  textLeftElement,
  style,
  textStyle,
  iconStyle,
  testID = 'modalHeader',
}: ModalHeaderProps) => {
  const styles = useModalHeaderStyles();
  const { texts } = useKit();
  // Both are required, and the padding depends on the same condition: with the icon the title
  // loses 24 + 8 = 32 on each side, without it the title has the full width.
  const hasIcon = !!icon && !!onPress;
  // A title that can be pressed gives up its `header` role, because the `PressableView` around it
  // already has the role of a button.
  const title = (
    <Text
      testID={`${testID}.title`}
      accessibilityRole={onTitlePress ? undefined : 'header'}
      style={[styles.title, textStyle]}
    >
      {text}
    </Text>
  );
  return (
    <View testID={testID} style={[styles.header, style]}>
      {hasIcon && (
        <SvgButton
          testID={`${testID}.icon`}
          accessibilityLabel={texts.close}
          Icon={icon}
          fill={styles.iconColor}
          fillSecondary={styles.iconColor}
          hitSlop={10}
          onPress={onPress}
          buttonStyles={[styles.icon, iconStyle]}
        />
      )}
      <View style={[styles.titleBlock, hasIcon && styles.besideIcon]}>
        {textLeftElement}
        {onTitlePress ? (
          <PressableView accessibilityRole="button" onPress={onTitlePress}>
            {title}
          </PressableView>
        ) : (
          title
        )}
      </View>
    </View>
  );
};
