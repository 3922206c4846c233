/*
 * Draws a price line between two dashed levels, with a shield in front of it. The two tinted zones
 * meet at the entry price: each is strongest at its outer level and fades out towards the entry.
 * The shield comes last in the drawing order because it has to cover the line and the zones.
 */
import { Circle, Defs, G, Line, LinearGradient, Path, Rect, Stop } from '#/platform/drawing/vectorShapes';
import { curveThrough, type Point } from './curveThrough';
import { GlowingLine } from './GlowingLine';
import { tones } from './tones';

/**
 * Heights in the picture, where smaller is higher. The order from take profit through entry to
 * stop loss must hold, because the zones get their heights by subtraction: 30 - -112 = 142 for the
 * profit and 112 - 30 = 82 for the loss. The other order would give a negative height.
 */
const TAKE_PROFIT = -112;
const ENTRY = 30;
const STOP_LOSS = 112;

/**
 * Above the entry at 30 and short of the take profit at -112, so the position is shown in profit
 * and still open.
 */
const END: Point = [136, -66];
/**
 * Each piece of the curve stays between the heights of its two points. With points from 80 up to
 * -66, the line therefore touches neither level.
 */
const LINE = curveThrough([
  [-400, 50],
  [-330, 10],
  [-270, 60],
  [-210, 20],
  [-168, 48],
  [-132, 18],
  [-88, 80],
  [-30, 20],
  [20, 30],
  [76, -40],
  [102, -22],
  END,
]);
/**
 * Reaches 50 to each side and 62 up and down from the origin, so the enlarged copies form an even
 * halo around it. The darker right half is a separate path with the same numbers and has to follow
 * any change here.
 */
const SHIELD = 'M0-62C14-52 32-46 50-46V-4C50 28 28 50 0 62-28 50-50 28-50-4V-46C-32-46-14-52 0-62Z';

/**
 * The mark is a path in the tag's own coordinates and has to be centred on x = -32, where the disc
 * lies. With tagX at -112 and 112, the tags sit on opposite sides and keep within the core of the
 * picture.
 */
type LevelProps = { y: number; tagX: number; color: string; mark: string };

/** A price at which the position closes by itself, with its tag. */
const Level = ({ y, tagX, color, mark }: LevelProps) => (
  <G transform={`translate(0 ${y})`}>
    <Line x1={-600} x2={600} y1={0} y2={0} stroke={color} strokeWidth={1.5} strokeDasharray="6 6" />
    <G transform={`translate(${tagX} 0)`}>
      <Rect
        x={-48}
        y={-16}
        width={96}
        height={32}
        rx={16}
        fill={tones.deep}
        stroke={color}
        strokeWidth={1.5}
      />
      <Circle cx={-32} r={11} fill={color} />
      <Path
        d={mark}
        fill="none"
        stroke={tones.deep}
        strokeWidth={2.4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Rect x={-13} y={-3.5} width={47} height={7} rx={3.5} fill={color} fillOpacity={0.85} />
    </G>
  </G>
);

/** A price on its way between a stop loss and a take profit, behind a shield. */
export const RiskScene = () => (
  <G>
    <Defs>
      <LinearGradient id="landing-profit" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={tones.deepGain} stopOpacity={0.3} />
        <Stop offset="1" stopColor={tones.deepGain} stopOpacity={0} />
      </LinearGradient>
      <LinearGradient id="landing-loss" x1="0" y1="1" x2="0" y2="0">
        <Stop offset="0" stopColor={tones.loss} stopOpacity={0.3} />
        <Stop offset="1" stopColor={tones.loss} stopOpacity={0} />
      </LinearGradient>
      <LinearGradient id="landing-shield" x1="0" y1="0" x2="0.7" y2="1">
        <Stop offset="0" stopColor={tones.soft} />
        <Stop offset="0.5" stopColor={tones.brand} />
        <Stop offset="1" stopColor={tones.shade} />
      </LinearGradient>
    </Defs>
    <Rect x={-600} y={TAKE_PROFIT} width={1200} height={ENTRY - TAKE_PROFIT} fill="url(#landing-profit)" />
    <Rect x={-600} y={ENTRY} width={1200} height={STOP_LOSS - ENTRY} fill="url(#landing-loss)" />
    <Line
      x1={-600}
      x2={600}
      y1={ENTRY}
      y2={ENTRY}
      stroke={tones.pale}
      strokeOpacity={0.3}
      strokeDasharray="2 5"
    />
    <Level y={TAKE_PROFIT} tagX={-112} color={tones.gain} mark="M-32 5V-5m-4.5 4.5L-32-5l4.5 4.5" />
    <Level y={STOP_LOSS} tagX={112} color={tones.loss} mark="M-32-5V5m-4.5-4.5L-32 5l4.5-4.5" />
    <GlowingLine d={LINE} end={END} />
    <G transform="translate(-4 -4)">
      <Path d={SHIELD} transform="scale(1.36)" fill={tones.bright} fillOpacity={0.08} />
      <Path d={SHIELD} transform="scale(1.18)" fill={tones.bright} fillOpacity={0.18} />
      <Path
        d={SHIELD}
        fill="url(#landing-shield)"
        stroke={tones.pale}
        strokeWidth={1.5}
        strokeLinejoin="round"
      />
      <Path d="M0-62C14-52 32-46 50-46V-4C50 28 28 50 0 62Z" fill={tones.deep} fillOpacity={0.16} />
      <Path
        d="m-19-1 14 14 25-28"
        fill="none"
        stroke={tones.white}
        strokeWidth={8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  </G>
);
