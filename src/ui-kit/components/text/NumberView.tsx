import type { TextProps, TextStyle } from 'react-native';
import { Text } from '#/platform/text/Text';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getLook } from './getLook';

type NumberViewProps = TextProps & {
  /** The formatted figure, where it is not given as the child. */
  value?: string;
};

/** All digits are equally wide, so a figure that ticks stands still. Its sign and unit keep their ends in every layout. */
const FIGURES: TextStyle = { fontVariant: ['tabular-nums'], writingDirection: 'ltr' };

/** A price, an amount or a percentage, as the formatter wrote it. */
export const NumberView = ({ value, children = value, style, ...props }: NumberViewProps) => {
  const look = getLook(useUIKitTheme(), 'Body/SM', undefined, undefined, 'left');
  return (
    <Text {...props} style={[look.style, style, FIGURES]}>
      {children}
    </Text>
  );
};
