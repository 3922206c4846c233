/*
 * Shows a picture, a title, an optional subtitle and up to two buttons side by side. It holds no
 * state: the actions and texts given decide which buttons exist, and both share one icon and one
 * style. EmptyImage draws the picture, or a placeholder when there is none. The ids of the parts
 * are all built from the view's own id.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyButtonSize } from '#/legacy-ui/theme/buttonMeasures';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { BaseButton } from '../buttons/BaseButton';
import type { LegacyIcon } from '../icons/LegacyIcon';
import { EmptyImage, type EmptyImageProps } from './EmptyImage';

type EmptyViewProps = EmptyImageProps & {
  testID?: string;
  /**
   * The title's text element is drawn even without a title, whereas an empty subtitle is skipped.
   */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  subtitle?: string;
  textContainerStyle?: StyleProp<ViewStyle>;
  /** The primary button is drawn together with its action only, the secondary one with both its values. */
  onPress?: () => void;
  /**
   * Has no say in whether the button is drawn and no fallback, so pass it along with onPress.
   */
  buttonText?: string;
  buttonSize?: LegacyButtonSize;
  buttonTextStyles?: StyleProp<TextStyle>;
  secondaryButtonText?: string;
  onSecondaryButtonPress?: () => void;
  secondaryButtonSize?: LegacyButtonSize;
  /** These two are for both buttons. */
  buttonIcon?: LegacyIcon;
  /**
   * Replaces the default style instead of adding to it. A style without a flex gives up the equal
   * widths of the buttons.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  /** In place of the row in which the buttons stand. */
  buttonContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says that there is nothing to show yet, and what to do about it. */
export const EmptyView = ({
  testID = 'emptyView',
  Image,
  imageStyle,
  title,
  titleStyle,
  subtitle,
  textContainerStyle,
  onPress,
  buttonText,
  buttonSize = 'Large',
  buttonTextStyles,
  secondaryButtonText,
  onSecondaryButtonPress,
  secondaryButtonSize = 'Large',
  buttonIcon,
  buttonStyle,
  buttonContainerStyle,
  containerStyle,
}: EmptyViewProps) => {
  const { styles } = useTheme(stylesCreator);
  // An empty text counts as missing, so "" with an action still gives no button.
  const hasSecondaryButton = !!secondaryButtonText && !!onSecondaryButtonPress;
  // Spread first into both buttons, so that what follows there, such as id, size and text, is set
  // for each one separately.
  const common = { LeftIcon: buttonIcon, buttonStyles: buttonStyle ?? styles.button };
  // Without any button the row is left out along with its top margin. The gap belongs to the
  // secondary button, so a primary button alone has the full row.
  return (
    <View {...testProps(`${testID}.container`)} style={[styles.view, containerStyle]}>
      <EmptyImage Image={Image} imageStyle={imageStyle} size={160} />
      <View style={textContainerStyle}>
        <Text {...testProps(`${testID}.title`)} style={[styles.title, titleStyle]}>
          {title}
        </Text>
        {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      </View>
      {(onPress || hasSecondaryButton) && (
        <View {...testProps(`${testID}.buttons`)} style={buttonContainerStyle ?? styles.buttons}>
          {onPress && (
            <BaseButton
              {...common}
              testID={`${testID}.button`}
              buttonSize={buttonSize}
              text={buttonText}
              textStyles={buttonTextStyles}
              onPress={onPress}
            />
          )}
          {hasSecondaryButton && (
            <>
              <View style={styles.gap} />
              <BaseButton
                {...common}
                testID={`${testID}.secondary.button`}
                buttonType="Secondary"
                buttonSize={secondaryButtonSize}
                text={secondaryButtonText}
                onPress={onSecondaryButtonPress}
              />
            </>
          )}
        </View>
      )}
    </View>
  );
};

/**
 * The flex shares the row equally. If the view fills a parent 400 wide, the padding takes 40 on
 * each side and leaves 320, so two buttons with the gap of 16 between them get 152 each.
 */
const stylesCreator = ({ colors: { product }, typefaces }: LegacyTheme) =>
  ({
    view: { alignItems: 'center', paddingHorizontal: '10%' },
    title: { ...typefaces.body.sm, textAlign: 'center', color: product.text.secondary },
    subtitle: { ...typefaces.body.xs, textAlign: 'center', color: product.text.tertiary },
    buttons: { width: '100%', flexDirection: 'row', justifyContent: 'center', marginTop: 24 },
    button: { flex: 1 },
    gap: { width: 16 },
  }) as const;
