import { LOGO } from '#/../assets/logo';
import { G, Path } from '#/platform/drawing/vectorShapes';

const [upper, lower] = LOGO.shapes;

type BrandMarkProps = { x: number; y: number; scale: number; color?: string };

/** The mark around its middle, in its own colours unless told otherwise. */
export const BrandMark = ({ x, y, scale, color }: BrandMarkProps) => (
  <G transform={`translate(${x - 23 * scale} ${y - 20 * scale}) scale(${scale})`}>
    <Path d={upper!.d} fill={color ?? upper!.fill} />
    <Path d={lower!.d} fill={color ?? lower!.fill} />
  </G>
);
