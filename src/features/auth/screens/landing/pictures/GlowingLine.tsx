import { Circle, G, Path } from '#/platform/drawing/vectorShapes';
import type { Point } from './curveThrough';
import { tones } from './tones';

/** A price line that ends in the price of this moment. Wide faint strokes glow more cheaply than a blur. */
export const GlowingLine = ({ d, end: [cx, cy] }: { d: string; end: Point }) => (
  <G>
    <G fill="none" strokeLinecap="round" strokeLinejoin="round">
      <Path d={d} stroke={tones.bright} strokeWidth={14} strokeOpacity={0.1} />
      <Path d={d} stroke={tones.bright} strokeWidth={7} strokeOpacity={0.25} />
      <Path d={d} stroke={tones.white} strokeWidth={2.5} />
    </G>
    <Circle cx={cx} cy={cy} r={22} fill={tones.bright} fillOpacity={0.14} />
    <Circle cx={cx} cy={cy} r={13} fill={tones.bright} fillOpacity={0.35} />
    <Circle cx={cx} cy={cy} r={5.5} fill={tones.white} />
  </G>
);
