/*
 * Paints a gradient through a ring-shaped mask, so that colour shows only along the edge. The view
 * that holds it should keep a transparent border, stroke.sm wide, for the ring to cover.
 */
import { StyleSheet } from 'react-native';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { RingMask } from '#/platform/drawing/RingMask';
import { radius, stroke } from '#/ui-kit/tokens/layout';

type GradientBorderOverlayViewProps = { colors: readonly [string, string, string] };

/** A ring in the colours of a gradient, over the border of the view that holds it. */
export const GradientBorderOverlayView = ({ colors }: GradientBorderOverlayViewProps) => (
  <RingMask width={stroke.sm} radius={radius.sm} style={styles.layer}>
    <LinearGradient
      colors={colors}
      locations={[0.1029, 0.8013, 1]}
      start={{ x: 0.03, y: 0.09 }}
      end={{ x: 0.97, y: 0.97 }}
      style={styles.gradient}
    />
  </RingMask>
);

/**
 * Absolute children are placed inside their parent's border, so the layer reaches out by stroke.sm
 * on each side to lie on it. Taps pass through to the row.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: -stroke.sm,
    bottom: -stroke.sm,
    start: -stroke.sm,
    end: -stroke.sm,
    pointerEvents: 'none',
  },
  gradient: StyleSheet.absoluteFill,
});
