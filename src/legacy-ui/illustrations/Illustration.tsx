import { View, type ViewProps } from 'react-native';
import { Svg } from '#/platform/vectorShapes';

export type IllustrationProps = ViewProps & { width?: number; height?: number };

/** A square drawing of `size` units. It fills its box, whose size the style may set as well. */
export const Illustration = ({
  size,
  width = size,
  height = size,
  style,
  children,
  ...props
}: IllustrationProps & { size: number }) => (
  <View aria-hidden {...props} style={[{ width, height }, style]}>
    <Svg viewBox={`0 0 ${size} ${size}`} width="100%" height="100%" fill="none">
      {children}
    </Svg>
  </View>
);
