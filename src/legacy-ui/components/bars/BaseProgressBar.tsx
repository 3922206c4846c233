/*
 * Shows one percentage as an animated fill in a rounded track. The type chooses the fill's colour
 * from the theme, unless the caller gives one.
 */
import { type ColorValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { BarFillView } from './BarFillView';
import { getColorBasedOnType, getTrackStyle, type ProgressBarType } from './barStyles';

type BaseProgressBarProps = {
  /** In percent. */
  progress: number;
  /** "hidden" shows the empty track. */
  type?: ProgressBarType;
  /**
   * Goes before the colour of the type, except with "hidden": there the fill is still laid out but
   * has no colour.
   */
  progressColor?: ColorValue;
  backgroundColor?: ColorValue;
  /**
   * When it is left out, the fill falls back to its own least height of 8.
   */
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const BaseProgressBar = ({
  progress,
  type = 'primary',
  progressColor,
  backgroundColor,
  minHeight,
  style,
  testID = '',
}: BaseProgressBarProps) => {
  const { theme } = useTheme();
  return (
    <View {...testProps(testID)} style={[getTrackStyle(theme, backgroundColor), style]}>
      <BarFillView
        progress={progress}
        color={type === 'hidden' ? undefined : (progressColor ?? getColorBasedOnType(theme, type))}
        minHeight={minHeight}
        velocity={10}
        testID={`${testID}-progress`}
      />
    </View>
  );
};
