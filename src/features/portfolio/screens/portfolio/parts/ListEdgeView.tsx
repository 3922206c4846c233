import { StyleSheet } from 'react-native';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const HEIGHT = 12;

/** Rows fade where they pass beneath header and footer. It ends the header, and lies on the footer. */
export const ListEdgeView = ({ side }: { side: 'top' | 'bottom' }) => {
  const ground = useUIKitTheme().colors.surface.primary;
  const clear = `${ground}00`;
  return <LinearGradient colors={side === 'top' ? [ground, clear] : [clear, ground]} style={styles[side]} />;
};

const styles = StyleSheet.create({
  top: { height: HEIGHT },
  bottom: { position: 'absolute', top: -HEIGHT, start: 0, end: 0, height: HEIGHT, pointerEvents: 'none' },
});
