/*
 * Draws a centred column with a picture, a message and up to two buttons, from props alone. It
 * holds no state and knows nothing of why the portfolio is blocked: the caller chooses the texts,
 * the handlers and the picture. Parts whose props are absent are left out, and the test ids of the
 * parts are built from testId.
 */
import type { ComponentType } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { IllustrationProps } from '#/legacy-ui/illustrations/Illustration';
import { ButtonView, type ButtonViewProps } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

export type PortfolioBlockedStateViewProps = {
  testId: string;
  message: string;
  /**
   * Wins over Icon when both are given; with neither, no picture is drawn.
   */
  imageSource?: ImageSourcePropType;
  Icon?: ComponentType<IllustrationProps>;
  /**
   * A button needs both its text and its handler. With one of them missing or the text empty, it
   * is not drawn.
   */
  buttonText?: string;
  onButtonPress?: () => void;
  /**
   * Spread after the button's own props, so a key given here replaces the default, including size,
   * style and onPress.
   */
  buttonProps?: Partial<ButtonViewProps>;
  secondaryButtonText?: string;
  onSecondaryButtonPress?: () => void;
  secondaryButtonProps?: Partial<ButtonViewProps>;
  style?: StyleProp<ViewStyle>;
};

/**
 * Serves as the style of the Image and, spread, as the width and height props of the Icon, so both
 * kinds of picture take the same room.
 */
const PICTURE = { width: 64, height: 64 };

/** Why there is no portfolio to show, and the way on. */
export const PortfolioBlockedStateView = ({
  testId,
  message,
  imageSource,
  Icon,
  buttonText,
  onButtonPress,
  buttonProps,
  secondaryButtonText,
  onSecondaryButtonPress,
  secondaryButtonProps,
  style,
}: PortfolioBlockedStateViewProps) => (
  <View testID={testId} style={[styles.column, style]}>
    {imageSource ? (
      <Image aria-hidden testID={`${testId}.icon`} source={imageSource} style={PICTURE} />
    ) : (
      Icon && <Icon testID={`${testId}.icon`} {...PICTURE} />
    )}
    <TextView
      testID={`${testId}.message`}
      preset="Body/SM"
      color="secondary"
      align="center"
      style={styles.message}
    >
      {message}
    </TextView>
    <View style={styles.buttons}>
      {buttonText && onButtonPress && (
        <ButtonView
          testID={`${testId}.reloadButton`}
          size="s"
          text={buttonText}
          onPress={() => onButtonPress()}
          style={styles.button}
          {...buttonProps}
        />
      )}
      {secondaryButtonText && onSecondaryButtonPress && (
        <ButtonView
          testID={`${testId}.secondaryButton`}
          size="s"
          text={secondaryButtonText}
          onPress={() => onSecondaryButtonPress()}
          style={styles.button}
          {...secondaryButtonProps}
        />
      )}
    </View>
  </View>
);

/**
 * The column grows to fill a taller parent, which is what lets it centre its content; the buttons
 * wrap onto a second row when they don't fit side by side.
 */
const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[12],
    padding: spacing[24],
  },
  message: { maxWidth: 360 },
  buttons: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: spacing[8],
    marginTop: spacing[4],
  },
  button: { minWidth: 96, maxWidth: '100%' },
});
