/*
 * Draws an error icon and a message in one row, marked as a polite live region so that a screen
 * reader can announce a new message without cutting off speech. The icon takes its colour from the
 * message's style, so the two change together.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { ErrorIconSVG } from '../icons/legacyIcons';

type ErrorMessageWithIconViewProps = { message: string; testID?: string; style?: StyleProp<ViewStyle> };

/** The line under an input that says what is wrong with it. */
export const ErrorMessageWithIconView = ({ message, testID = '', style }: ErrorMessageWithIconViewProps) => {
  const styles = useStyles();
  // A multiplier of 1 keeps the text from growing with the user's text size, beside an icon fixed
  // at 16.
  return (
    <View accessibilityLiveRegion="polite" style={[styles.row, style]}>
      <ErrorIconSVG width={16} fillSecondary={styles.message.color} />
      <Text {...testProps(testID)} maxFontSizeMultiplier={1} style={styles.message}>
        {message}
      </Text>
    </View>
  );
};

/**
 * Shrinking lets a long message wrap next to the icon instead of running out of the row.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, typefaces } }) =>
    ({
      row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
      message: { ...typefaces.body.xs, flexShrink: 1, textAlign: 'left', color: colors.product.icon.error },
    }) as const,
);
