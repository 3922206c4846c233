/*
 * Draws a crescent on a pale disc and rocks the whole drawing; as the disc is round, just the moon
 * seems to move.
 */
import { Swaying } from '#/platform/animation/Swaying';
import { Circle, Path, Svg } from '#/platform/drawing/vectorShapes';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { StatusDrawingProps } from './ActiveStatusCircleView';

/**
 * Kept outside the component, so that each render passes the same object.
 */
const ROCK = { rotate: '-10deg' } as const;

/** A closed market: a moon that rocks. */
export const DisableStatusView = ({ size, withAnimation = false }: StatusDrawingProps) => {
  // The shapes are drawn on a 16 by 16 grid, which the `viewBox` scales to `size`.
  const { surface } = useUIKitTheme().colors;
  return (
    <Swaying to={ROCK} isStill={!withAnimation} style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox="0 0 16 16">
        <Circle cx={8} cy={8} r={8} fill={surface.accent.blue.subtler} />
        <Path d="M8 3.95a2.7 2.7 0 0 0 4.05 4.05A4.05 4.05 0 1 1 8 3.95Z" fill={surface.tonal.boldest} />
      </Svg>
    </Swaying>
  );
};
