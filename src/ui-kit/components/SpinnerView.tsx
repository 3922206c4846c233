/*
 * Draws the platform's large activity indicator in the theme's blue accent, with the kit's loading
 * text as its accessible name.
 */
import { ActivityIndicator } from 'react-native';
import { useKit } from '../KitProvider';
import { useUIKitTheme } from '../theme/useUIKitTheme';

export const SpinnerView = () => {
  const { texts } = useKit();
  const { colors } = useUIKitTheme();
  return (
    <ActivityIndicator
      accessibilityLabel={texts.loading}
      color={colors.icon.accent.blue.default}
      size="large"
    />
  );
};
