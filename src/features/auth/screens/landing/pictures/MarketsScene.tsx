/*
 * Draws a rising price twice, as candles and as a glowing line above them, over faint level lines.
 * Candles and curve are worked out once when the module loads, so rendering only places finished
 * shapes. Both run past the sides of the picture's core, which lets wide screens show more of
 * them.
 */
import { Defs, G, Line, LinearGradient, Path, Rect, Stop } from '#/platform/drawing/vectorShapes';
import { curveThrough, type Point } from './curveThrough';
import { GlowingLine } from './GlowingLine';
import { tones } from './tones';

/**
 * Bodies are 14 wide, so 11 stay free between neighbours.
 */
const STRIDE = 25;
const FIRST_X = -375;
/** Each candle opens where the one before has closed. Smaller is higher. */
const CLOSES = [
  150, 128, 140, 116, 132, 104, 122, 96, 112, 74, 48, 80, 58, 14, -16, 22, 40, -8, -52, -28, -76, -112, -90,
  -118, -96, -128, -108, -140, -120, -146,
];

/**
 * Dropping the first close shifts the index by one, so CLOSES[index] is the close before. The
 * first candle opens at 150 and closes at 128: its top is 128, its height 22, and it rises because
 * smaller is higher. Thirty closes give 29 candles. The remainders vary the wicks without chance,
 * so the picture is the same each time.
 */
const candles = CLOSES.slice(1).map((close, index) => {
  const open = CLOSES[index]!;
  return {
    x: FIRST_X + index * STRIDE,
    top: Math.min(open, close),
    height: Math.abs(open - close),
    isRising: close < open,
    above: 8 + ((index * 7) % 13),
    below: 7 + ((index * 5) % 14),
  };
});

/**
 * Shared by the curve, the glowing dot and the dashed line to the right, which therefore meet.
 */
const END: Point = [138, -42];
const LINE = curveThrough([
  [-400, 176],
  [-300, 150],
  [-240, 160],
  [-165, 132],
  [-118, 112],
  [-78, 122],
  [-18, 66],
  [30, 78],
  [82, 16],
  [102, 20],
  END,
]);
const LEVELS = [-120, -60, 0, 60, 120];

/** Candles and the line of a price. */
export const MarketsScene = () => (
  <G>
    <Defs>
      <LinearGradient id="landing-rising" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={tones.soft} />
        <Stop offset="1" stopColor={tones.brand} />
      </LinearGradient>
      <LinearGradient id="landing-below-price" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={tones.brand} stopOpacity={0.55} />
        <Stop offset="1" stopColor={tones.brand} stopOpacity={0} />
      </LinearGradient>
    </Defs>
    {LEVELS.map((y) => (
      <Line key={y} x1={-600} x2={600} y1={y} y2={y} stroke={tones.soft} strokeOpacity={0.09} />
    ))}
    <Path d={`${LINE}H600V240H-400Z`} fill="url(#landing-below-price)" />
    {candles.map(({ x, top, height, isRising, above, below }) => (
      <G key={x}>
        <Line
          x1={x}
          x2={x}
          y1={top - above}
          y2={top + height + below}
          stroke={isRising ? tones.bright : tones.shade}
          strokeWidth={2}
          strokeLinecap="round"
        />
        <Rect
          x={x - 7}
          y={top}
          width={14}
          height={height}
          rx={3.5}
          fill={isRising ? 'url(#landing-rising)' : tones.dusk}
          stroke={isRising ? tones.pale : tones.bright}
          strokeOpacity={0.45}
        />
      </G>
    ))}
    <Line
      x1={END[0]}
      x2={600}
      y1={END[1]}
      y2={END[1]}
      stroke={tones.pale}
      strokeOpacity={0.7}
      strokeDasharray="2 5"
    />
    <GlowingLine d={LINE} end={END} />
  </G>
);
