import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { TextView } from './TextView';

type Trend = 'positive' | 'negative';
type TrendFlags = { isGreen?: boolean; isRed?: boolean; isColored?: boolean };

/** The colour of a signed figure. One that is hidden behind dots or asterisks has none, or it would tell its sign. */
export const getTrend = (
  value: string | undefined,
  { isGreen, isRed, isColored }: TrendFlags,
): Trend | undefined => {
  if (value && /[*•]/.test(value)) return undefined;
  if (isRed || (isColored && value?.includes('-'))) return 'negative';
  return isGreen || isColored ? 'positive' : undefined;
};

type TrendTextProps = TrendFlags &
  Pick<TextProps, 'numberOfLines' | 'onTextLayout'> & {
    value?: string;
    /** Wins over the colour of the trend. */
    textStyles?: StyleProp<TextStyle>;
    testId?: string;
  };

/** A signed figure, green or red. It keeps its size whatever text size the user chose. */
export const TrendText = ({
  value,
  textStyles,
  isGreen,
  isRed,
  isColored,
  testId = '',
  numberOfLines = 1,
  onTextLayout,
}: TrendTextProps) => {
  const { trend: colors } = useUIKitTheme().colors;
  const trend = getTrend(value, { isGreen, isRed, isColored });
  return (
    <TextView
      preset="Body/SM"
      maxFontSizeMultiplier={1}
      numberOfLines={numberOfLines}
      onTextLayout={onTextLayout}
      testID={testId}
      // The sign stays in front of the figure in every layout.
      style={[{ writingDirection: 'ltr' }, trend && { color: colors[trend].default }, textStyles]}
    >
      {value}
    </TextView>
  );
};
