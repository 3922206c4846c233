/*
 * Lays two animated fills into one rounded track. The second percentage is drawn first and the
 * first one over it: with 40 and 70 the second shows from 40 to 70, and with 50 and 30 it is
 * covered.
 */
import { type ColorValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { BarFillView } from './BarFillView';
import { getTrackStyle } from './barStyles';

type Base2xBarChartProps = {
  /** In percent. */
  progress1: number;
  /** In percent. It shows where it is longer than the first. */
  progress2?: number;
  /**
   * Without colours of the caller's, the fills and the track take theirs from the theme.
   */
  progress1Color?: ColorValue;
  progress2Color?: ColorValue;
  backgroundColor?: ColorValue;
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const VELOCITY = 2;

/** Two percentages in one bar, the second behind the first. */
export const Base2xBarChart = ({
  progress1,
  progress2 = 0,
  progress1Color,
  progress2Color,
  backgroundColor,
  minHeight,
  style,
  testID = '',
}: Base2xBarChartProps) => {
  const { theme } = useTheme();
  const { brand, text } = theme.colors.product;
  return (
    <View {...testProps(testID)} style={[getTrackStyle(theme, backgroundColor), style]}>
      <BarFillView
        progress={progress2}
        color={progress2Color ?? brand.primary}
        minHeight={minHeight}
        velocity={VELOCITY}
        style={behind}
        testID={`${testID}-progress2`}
      />
      <BarFillView
        progress={progress1}
        color={progress1Color ?? text.strong}
        minHeight={minHeight}
        velocity={VELOCITY}
        testID={`${testID}-progress1`}
      />
    </View>
  );
};

/**
 * Out of the flow, so the second fill does not push the first one down. `start` lets it begin at
 * the same end as the first, also where text runs from right to left.
 */
const behind = { position: 'absolute', top: 0, start: 0 } as const;
