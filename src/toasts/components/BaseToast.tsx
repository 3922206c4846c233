/*
 * Draws one toast: an optional icon, a column of title, description and children, then the close
 * icon and the action button, all within one pressable. It keeps no state of its own; the props
 * decide which parts appear, and taps leave through separate callbacks. Colour, radius and opacity
 * follow from the type by way of `toastStyles`.
 */
import type { PropsWithChildren } from 'react';
import {
  type PressableProps,
  type StyleProp,
  type TextProps,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { useKit } from '#/ui-kit/KitProvider';
import { type IconType, TOAST_HEIGHT, type ToastType } from '../logic/toastOptions';
import { ToastIcon } from './ToastIcon';
import { getToastTypeBorderRadius, getToastTypeColor, getToastTypeOpacity } from './toastStyles';

export type BaseToastProps = PropsWithChildren<{
  title?: string;
  description?: string;
  type: ToastType;
  icon?: IconType;
  closable?: boolean;
  /**
   * Belongs to the close icon, which `closable` alone brings up; without a handler a press on it
   * does nothing.
   */
  onClosePress?: () => void;
  /**
   * Belongs to the action button, which is drawn only if `buttonText` is there too. A tap on the
   * toast itself goes to `onToastPress`.
   */
  onPress?: () => void;
  onToastPress?: () => void;
  buttonText?: string;
  /**
   * Limits the title and the description separately: 2 allows two lines of each.
   */
  numberOfLines?: number;
  testID?: string;
  /**
   * Takes the place of the type's opacity while pressed and is not multiplied with it: by default
   * a notification goes from 0.95 to 0.8.
   */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  /**
   * Spread before the toast's own props, so `testID`, `disabled`, `onPress` and `style` in here
   * have no effect.
   */
  touchableContainerProps?: PressableProps;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * A `style` in here is overridden; `contentContainerStyle` is the way to change it. The same
   * goes for `titleProps` and `descriptionProps`, which can however replace the test id and the
   * line limit of their text.
   */
  contentContainerProps?: ViewProps;
  titleStyle?: StyleProp<TextStyle>;
  titleProps?: TextProps;
  descriptionStyle?: StyleProp<TextStyle>;
  descriptionProps?: TextProps;
}>;

/**
 * The `hitSlop` of 14 on each side widens this to 16 + 2 × 14 = 44 for a finger.
 */
const CLOSE_ICON_SIZE = 16;

/**
 * Without `onToastPress` the outer pressable is disabled. The caller's `style` comes last and so
 * wins over the colour, radius and opacity of the type.
 */
export const BaseToast = ({
  title,
  description,
  type,
  icon,
  closable,
  onClosePress,
  onPress,
  onToastPress,
  buttonText,
  numberOfLines,
  testID = 'toast',
  activeOpacity = 0.8,
  style,
  touchableContainerProps,
  contentContainerStyle,
  contentContainerProps,
  titleStyle,
  titleProps,
  descriptionStyle,
  descriptionProps,
  children,
}: BaseToastProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  const { theme } = styles;
  return (
    <Pressable
      {...touchableContainerProps}
      testID={testID}
      disabled={!onToastPress}
      onPress={onToastPress}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={({ pressed }) => [
        styles.toast,
        {
          backgroundColor: getToastTypeColor(theme, type),
          borderRadius: getToastTypeBorderRadius(theme, type),
          opacity: pressed ? activeOpacity : getToastTypeOpacity(type),
        },
        style,
      ]}
    >
      {icon && (
        <ToastIcon icon={icon} color={styles.iconColor} width={16} height={14} testID={`${testID}.icon`} />
      )}
      <View {...contentContainerProps} style={[styles.content, contentContainerStyle]}>
        {title !== '' && (
          <Text
            testID={`${testID}.title`}
            numberOfLines={numberOfLines}
            ellipsizeMode="tail"
            {...titleProps}
            style={[styles.title, titleStyle]}
          >
            {title}
          </Text>
        )}
        {description && (
          <Text
            testID={`${testID}.description`}
            numberOfLines={numberOfLines}
            ellipsizeMode="tail"
            {...descriptionProps}
            style={[styles.description, descriptionStyle]}
          >
            {description}
          </Text>
        )}
        {children}
      </View>
      {closable && (
        <IconView
          icon="CloseThin"
          size={CLOSE_ICON_SIZE}
          tint={styles.iconColor}
          hitSlop={14}
          onPress={onClosePress ?? (() => {})}
          accessibilityLabel={texts.close}
          testID={`${testID}.closeButton`}
        />
      )}
      {onPress && buttonText && (
        <BaseButton
          buttonType="Notification"
          buttonSize="Small"
          text={buttonText}
          onPress={onPress}
          testID={`${testID}.button`}
        />
      )}
    </Pressable>
  );
};

/**
 * `theme` and `iconColor` are not styles: they come along so that the component can pass them on.
 * `text` is spread after the typeface, so its colour and alignment win.
 */
const useStyles = makeLegacyStyles(({ theme }) => {
  const { colors, typeface } = theme;
  const text = { color: colors.product.feedBack.text.strong, textAlign: 'left' } as const;
  return {
    theme,
    iconColor: colors.product.icon.inverse.primary,
    toast: {
      // Grows with long texts, so that none of a message is lost.
      minHeight: TOAST_HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 8,
      boxShadow: '0 4px 16px #00000029',
    },
    content: { flex: 1 },
    title: { ...typeface.title.s, ...text },
    description: { ...typeface.body.s, ...text },
  } as const;
});
