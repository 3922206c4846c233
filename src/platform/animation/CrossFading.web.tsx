import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { CrossFadingProps } from './CrossFading';

const layer = {
  ...StyleSheet.absoluteFill,
  transitionProperty: 'opacity, visibility',
  transitionDuration: '400ms',
} as ViewStyle;
const hidden = { opacity: 0, visibility: 'hidden' } as ViewStyle;

/** One of several layers that fill the same place. Screen readers find only the one that is shown. */
export const CrossFading = ({ isShown, children }: CrossFadingProps) => (
  <View aria-hidden={!isShown} style={[layer, !isShown && hidden]}>
    {children}
  </View>
);
