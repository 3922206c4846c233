import { useId } from 'react';
import { View } from 'react-native';
import { Defs, LinearGradient, Path, Stop, Svg } from '#/platform/drawing/vectorShapes';
import { useKit } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { ChartLoadingFiller, lineBox, RISING_LINE } from './ChartLoadingFiller';
import { useChartHostStyles } from './useChartHostStyles';

export const ChartLoadingView = ({ testID = '' }: { testID?: string }) => {
  const styles = useChartHostStyles();
  const { texts } = useKit();
  const { colors, dark } = useUIKitTheme();
  const fade = useId();
  const ground = colors.icon.primary;
  return (
    <View
      testID={testID}
      accessibilityRole="progressbar"
      accessibilityLabel={texts.loading}
      style={styles.cover}
    >
      <Svg {...lineBox} fill="none">
        <Defs>
          <LinearGradient id={fade} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={ground} stopOpacity={dark ? 0.14 : 0.08} />
            <Stop offset="1" stopColor={ground} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Path d={`${RISING_LINE}V132H2Z`} fill={`url(#${fade})`} />
        <Path d={RISING_LINE} stroke={ground} strokeOpacity={0.1} strokeWidth={3} strokeLinecap="round" />
      </Svg>
      <View style={styles.overlay}>
        <ChartLoadingFiller stroke={colors.icon.selected} />
      </View>
    </View>
  );
};
