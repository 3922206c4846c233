/*
 * Draws a fixed row of five dots in place of an amount, so its width says nothing about the length
 * of the hidden number. One `size` sets both the dots' diameter and the gaps.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

type DotsHidePriceViewProps = { size?: number; color?: string; style?: StyleProp<ViewStyle> };

const DOTS = [1, 2, 3, 4, 5];

/** Stands for an amount that the user has hidden. */
export const DotsHidePriceView = ({ size = 4, color, style }: DotsHidePriceViewProps) => {
  const { colors } = useUIKitTheme();
  // A given colour wins over the theme's.
  const backgroundColor = color ?? colors.surface.tonal.bolder;
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: size }, style]}>
      {DOTS.map((dot) => (
        <View key={dot} style={{ width: size, height: size, borderRadius: size / 2, backgroundColor }} />
      ))}
    </View>
  );
};
