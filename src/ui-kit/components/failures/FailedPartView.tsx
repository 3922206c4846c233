/*
 * Shows a message and a button that calls onRetry. FailureBoundary uses it as its default fallback
 * and passes nothing but onRetry, so the words then come from the kit's texts; it therefore has to
 * stand inside the kit's provider.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ButtonView } from '../buttons/ButtonView';
import { TextView } from '../text/TextView';

type FailedPartViewProps = {
  onRetry: () => void;
  /** Other words for what is wrong, and for what the button does. */
  message?: string;
  buttonText?: string;
  /**
   * Applied after the part's own style, so it can override padding or background.
   */
  style?: StyleProp<ViewStyle>;
};

/** In place of a part that cannot be drawn. */
export const FailedPartView = ({ onRetry, message, buttonText, style }: FailedPartViewProps) => {
  const styles = useStyles();
  // Each text is replaced on its own: a caller may change the message and keep the usual button.
  const { texts } = useKit();
  return (
    <View accessibilityRole="alert" style={[styles.part, style]}>
      <TextView preset="Body/SM" color="secondary" align="center">
        {message ?? texts.failed}
      </TextView>
      <ButtonView size="sm" variant="outline" text={buttonText ?? texts.tryAgain} onPress={onRetry} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  part: {
    alignItems: 'center',
    gap: spacing[12],
    padding: spacing[16],
    backgroundColor: colors.surface.primary,
  },
}));
