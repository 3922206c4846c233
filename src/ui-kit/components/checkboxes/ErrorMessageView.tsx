/*
 * Draws a warning icon and a message in the error colour, in a row that a screen reader is asked
 * to announce politely, without breaking off what it is saying. The message is held to its
 * unscaled font size, and `errorTextStyle` comes last, so it can override the preset's look.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { TextView } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';

type ErrorMessageViewProps = {
  message: string;
  /**
   * Set on the message text, not on the row.
   */
  testID?: string;
  style?: StyleProp<ViewStyle>;
  errorTextStyle?: StyleProp<TextStyle>;
  errorTextPreset?: TextPreset;
};

/** The line under a control that says what is wrong with it. */
export const ErrorMessageView = ({
  message,
  testID,
  style,
  errorTextStyle,
  errorTextPreset = 'Body/XS',
}: ErrorMessageViewProps) => {
  const styles = useStyles();
  return (
    <View accessibilityLiveRegion="polite" style={[styles.row, style]}>
      <IconView icon="AlertTriangle" size={16} tint={styles.iconTint} style={styles.icon} />
      <TextView
        testID={testID}
        preset={errorTextPreset}
        color="error"
        maxFontSizeMultiplier={1}
        style={[styles.message, errorTextStyle]}
      >
        {message}
      </TextView>
    </View>
  );
};

/**
 * The icon is held at the top so that it stays beside the first line when the message wraps, and
 * its small top margin lowers it towards that line.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconTint: colors.icon.error,
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { alignSelf: 'flex-start', marginTop: spacing[2], marginEnd: spacing[4] },
  message: { flex: 1 },
}));
