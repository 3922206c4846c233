/*
 * Shows an icon in a circle, a message, an optional second message and up to two buttons below
 * each other. The icon size goes into the style creator, where getMessageMeasures turns it into
 * the font sizes and distances of the other parts. Texts and actions come from the caller, with
 * the kit's refresh text as a fallback for the first button. The view keeps no state, but it
 * reports each drawing through onErrorView.
 */
import { useEffect } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { useKit } from '#/ui-kit/KitProvider';
import { BaseButton } from '../buttons/BaseButton';
import type { LegacyIcon } from '../icons/LegacyIcon';
import { getMessageMeasures } from './messageMeasures';

type BaseActionMessageViewProps = {
  testId?: string;
  Icon?: LegacyIcon;
  /** With it the whole view scales. */
  iconSize?: number;
  /**
   * Its text element is drawn even without a message, unlike that of the second message.
   */
  message?: string;
  messageStyles?: StyleProp<TextStyle>;
  subMessage?: string;
  /** Each button is drawn together with its action only. */
  onReload?: () => void;
  /**
   * Only a missing text falls back to the kit's refresh text. An empty string is kept as it is.
   */
  buttonText?: string;
  buttonTextStyles?: StyleProp<TextStyle>;
  primaryButtonStyles?: StyleProp<ViewStyle>;
  onSecondaryButton?: () => void;
  /**
   * Does not decide whether the button appears: with an action and no text, the button is drawn
   * with an empty one.
   */
  secondaryButtonText?: string;
  style?: StyleProp<ViewStyle>;
  /** Called after every drawing, not only the first. */
  onErrorView?: () => void;
};

/** Says what went wrong and offers to try again. */
export const BaseActionMessageView = ({
  testId = '',
  Icon,
  iconSize,
  message,
  messageStyles,
  subMessage,
  onReload,
  buttonText,
  buttonTextStyles,
  primaryButtonStyles,
  onSecondaryButton,
  secondaryButtonText = '',
  style,
  onErrorView,
}: BaseActionMessageViewProps) => {
  // The size is a parameter of the styles, so a new size gives new measures for everything at
  // once.
  const { theme, styles } = useTheme(stylesCreator, { iconSize });
  const { texts } = useKit();
  const { button, text } = theme.colors.product;
  // An empty id stays empty for the parts, too, instead of becoming ".icon". With "failure" the
  // icon gets "failure.icon".
  const getPartID = (name: string) => testId && `${testId}.${name}`;

  // There is no dependency list, so this runs after each render. A callback that sets a new state
  // in a parent every time would draw this view again without end.
  useEffect(() => {
    onErrorView?.();
  });

  // The circle stays as a plain disc when there is no icon. The row of buttons is left out when
  // neither has an action, or its top margin would remain as empty space.
  return (
    <View {...testProps(testId)} style={[styles.view, style]}>
      <View style={styles.circle}>
        {Icon && (
          <Icon
            {...testProps(getPartID('icon'))}
            {...styles.icon}
            fill={button.secondary.default}
            fillSecondary={text.strong}
          />
        )}
      </View>
      <Text {...testProps(getPartID('message'))} style={[styles.message, messageStyles]}>
        {message}
      </Text>
      {!!subMessage && (
        <Text {...testProps(getPartID('subMessage'))} style={styles.subMessage}>
          {subMessage}
        </Text>
      )}
      {(onReload || onSecondaryButton) && (
        <View style={styles.buttons}>
          {onReload && (
            <BaseButton
              testID={getPartID('reloadButton')}
              buttonSize="Medium"
              text={buttonText ?? texts.refresh}
              onPress={onReload}
              buttonStyles={[styles.primaryButton, primaryButtonStyles]}
              textStyles={[styles.primaryButtonText, buttonTextStyles]}
            />
          )}
          {onSecondaryButton && (
            <BaseButton
              testID={getPartID('secondaryButton')}
              buttonType="Secondary"
              buttonSize="Medium"
              text={secondaryButtonText}
              onPress={onSecondaryButton}
              buttonStyles={styles.secondaryButton}
            />
          )}
        </View>
      )}
    </View>
  );
};

/**
 * Builds the styles from the theme and the measures. The sides, the gaps between parts and the
 * font sizes come from the measures, while the vertical padding and the line height of the message
 * are fixed.
 */
const stylesCreator = (
  { colors: { product }, radius, typeface }: LegacyTheme,
  params: { iconSize?: number },
) => {
  const measures = getMessageMeasures(params.iconSize);
  // Shared by the icon and its circle, so the icon fills it exactly. Half of it as the radius
  // makes the square round, for instance 40 for a size of 80, and the hidden overflow cuts off the
  // icon's corners.
  const size = { width: measures.iconSize, height: measures.iconSize };
  const { title, body, label } = typeface;
  return {
    view: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 32,
      paddingHorizontal: measures.sides,
    },
    icon: size,
    circle: {
      ...size,
      overflow: 'hidden',
      marginBottom: measures.belowIcon,
      borderRadius: measures.iconSize / 2,
      backgroundColor: product.background.secondary,
    },
    message: {
      fontFamily: title.m.fontFamily,
      fontSize: measures.scaleFont(title.m.fontSize),
      lineHeight: 24,
      textAlign: 'center',
      color: product.text.strong,
    },
    subMessage: {
      fontFamily: body.m.fontFamily,
      fontSize: measures.scaleFont(body.m.fontSize),
      marginTop: measures.aboveSubMessage,
      paddingHorizontal: 30,
      textAlign: 'center',
      color: product.text.subdued,
    },
    buttons: { width: '100%', marginTop: measures.aboveButtons },
    primaryButton: { width: '100%', borderRadius: radius.xs },
    primaryButtonText: { ...label.m, textAlign: 'center', color: product.button.text.primaryOnBlue },
    secondaryButton: { marginTop: 8 },
  } as const;
};
