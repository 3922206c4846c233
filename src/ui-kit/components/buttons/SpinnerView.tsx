/*
 * Turns a quarter arc over a faint full ring, and reports itself to assistive technology as a busy
 * progress bar. Size, colour and spoken label fall back to the theme and the kit's texts.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Spinning } from '#/platform/animation/Spinning';
import { Circle, Path, Svg } from '#/platform/drawing/vectorShapes';
import { useKit } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

type SpinnerViewProps = {
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
};

export const SpinnerView = ({ size, color, style, testID, accessibilityLabel }: SpinnerViewProps) => {
  const { texts } = useKit();
  const { colors, spacing } = useUIKitTheme();
  // The drawing is made on a 24 by 24 grid and scales to this side, stroke included: at a side of
  // 12 the stroke of 2.5 comes out 1.25 wide.
  const side = size ?? spacing[24];
  const stroke = color ?? colors.icon.primary;
  return (
    <View
      testID={testID}
      accessibilityLabel={accessibilityLabel ?? texts.loading}
      accessibilityRole="progressbar"
      accessibilityState={{ busy: true }}
      style={[{ width: side, height: side }, style]}
    >
      <Spinning>
        <Svg width={side} height={side} viewBox="0 0 24 24" fill="none" stroke={stroke} strokeWidth={2.5}>
          <Circle cx={12} cy={12} r={9.5} strokeOpacity={0.2} />
          <Path d="M12 2.5a9.5 9.5 0 0 1 9.5 9.5" strokeLinecap="round" />
        </Svg>
      </Spinning>
    </View>
  );
};
