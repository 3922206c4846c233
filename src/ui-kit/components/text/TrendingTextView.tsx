import type { StyleProp, TextStyle } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getTrendTextColor, type TrendTextStatus } from './getTrendTextColor';
import { TextView, type TextViewProps } from './TextView';

type TrendingTextViewProps = Omit<TextViewProps, 'children' | 'color' | 'style'> & {
  value?: string;
  status?: TrendTextStatus;
  /** Wins over the colour of the status. */
  textStyles?: StyleProp<TextStyle>;
};

/** A figure in the colour of the status that it is given. `TrendText` reads the colour from the figure's sign. */
export const TrendingTextView = ({ value, status, textStyles, ...props }: TrendingTextViewProps) => {
  const color = getTrendTextColor({ theme: useUIKitTheme(), status });
  return (
    <TextView
      preset="Body/XS"
      numberOfLines={1}
      maxFontSizeMultiplier={1}
      {...props}
      // The sign stays in front of the figure in every layout.
      style={[{ color, writingDirection: 'ltr' }, textStyles]}
    >
      {value}
    </TextView>
  );
};
