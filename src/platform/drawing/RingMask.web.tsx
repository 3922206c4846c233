import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type RingMaskProps = PropsWithChildren<{ width: number; radius: number; style?: StyleProp<ViewStyle> }>;

const OPAQUE = 'linear-gradient(#000 0 0)';

/** Shows its content only along its edge: the whole box without what its padding encloses. */
export const RingMask = ({ width, radius, style, children }: RingMaskProps) => {
  const mask = {
    padding: width,
    borderRadius: radius,
    maskImage: `${OPAQUE}, ${OPAQUE}`,
    maskClip: 'content-box, border-box',
    maskComposite: 'exclude',
  } as ViewStyle;
  return <View style={[style, mask]}>{children}</View>;
};
