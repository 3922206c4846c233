/*
 * Draws a label between two thin lines that fill the rest of the row, with colours and sizes from
 * the theme.
 */
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

type SocialLoginDividerViewProps = { label: string; testID: string; theme: UIKitTheme };

export const SocialLoginDividerView = ({ label, testID, theme }: SocialLoginDividerViewProps) => {
  const { colors, opacity, spacing, stroke } = theme;
  // One element is placed on both sides; equal flex keeps the label centred.
  const line = <View style={{ flex: 1, height: stroke.xs, backgroundColor: opacity.state.bold.hover }} />;
  return (
    <View testID={testID} style={{ flexDirection: 'row', alignItems: 'center', gap: spacing[12] }}>
      {line}
      <TextView preset="Label/SM" style={{ color: colors.text.secondary }}>
        {label}
      </TextView>
      {line}
    </View>
  );
};
