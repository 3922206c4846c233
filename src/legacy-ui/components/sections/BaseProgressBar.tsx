/*
 * Draws a rounded track with a filled part and reports the same share to screen readers. The bar's
 * measures and colours go through the theme hook into the styles function, and both uses of the
 * progress pass through one clamp, so the picture and the spoken value agree.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';

type BarParams = {
  /** In percent. */
  progress: number;
  color: string;
  unfilledColor: string;
  height: number;
};

type BaseProgressBarProps = BarParams & {
  accessibilityLabel: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

export const BaseProgressBar = ({
  accessibilityLabel,
  containerStyle,
  testID = '',
  ...params
}: BaseProgressBarProps) => {
  const { styles } = useTheme(stylesCreator, params);
  return (
    <View
      {...testProps(testID)}
      accessibilityRole="progressbar"
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={{ min: 0, max: 100, now: getShare(params.progress) }}
      style={[styles.bar, containerStyle]}
    >
      <View style={styles.filled} />
    </View>
  );
};

/**
 * Keeps the share between 0 and 100: 130 gives 100 and -5 gives 0. NaN, as from 0 / 0, becomes 0,
 * since Math.min and Math.max would pass it on.
 */
const getShare = (progress: number) => Math.min(100, Math.max(0, progress || 0));

const stylesCreator = ({ radius }: LegacyTheme, { progress, color, unfilledColor, height }: BarParams) =>
  ({
    bar: { height, borderRadius: radius.pill, overflow: 'hidden', backgroundColor: unfilledColor },
    filled: {
      width: `${getShare(progress)}%`,
      height: '100%',
      borderRadius: radius.pill,
      backgroundColor: color,
    },
  }) as const;
