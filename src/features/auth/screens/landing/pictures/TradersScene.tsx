/*
 * Draws a globe of dotted land with five traders on it, joined by curved routes. The land and the
 * places go through the same projection, so a trader stays on the right spot of the map if the
 * globe is turned or resized. The control points of the routes are fixed, however, and need new
 * numbers then. Land, routes and places are computed once, when the module loads.
 */
import { Circle, Defs, G, Path, RadialGradient, Stop } from '#/platform/drawing/vectorShapes';
import type { Point } from './curveThrough';
import { drawLand, locate, RADIUS } from './globe';
import { tones } from './tones';

/**
 * The order counts: dots nearer the middle get wider and stronger strokes, which makes the globe
 * look round.
 */
const [rim, between, middle] = drawLand();

/**
 * Longitude comes before latitude. This one lands at about [19.5, -71.8], right of the middle and
 * well above it. The projection also returns a point for places on the far side, so a new place
 * has to face the viewer.
 */
const NORTH = locate(-1, 51);
const WEST = locate(-76, 40);
const SOUTH_WEST = locate(-47, -20);
const SOUTH = locate(26, -22);
const EAST = locate(52, 24);

/** A route bows away from the middle of the earth. */
const connect = ([x1, y1]: Point, [x2, y2]: Point, [x, y]: Point) => `M${x1} ${y1}Q${x} ${y} ${x2} ${y2}`;

/**
 * The third point pulls the curve without lying on it: halfway from WEST to NORTH the route is at
 * about y = -105, not -140. Each piece starts with its own move, so all of them fit in one path
 * that is stroked twice, wide and faint, then thin and white.
 */
const ROUTES = [
  connect(WEST, NORTH, [-42, -140]),
  connect(NORTH, EAST, [104, -108]),
  connect(NORTH, SOUTH_WEST, [-70, -28]),
  connect(SOUTH_WEST, SOUTH, [6, 40]),
  connect(EAST, SOUTH, [146, 36]),
].join('');

/**
 * The x of a place serves as its React key, so two traders can't share one. Where markers overlap,
 * the later entry is on top.
 */
const TRADERS = [
  { at: NORTH, size: 1.15, color: tones.white },
  { at: WEST, size: 1, color: tones.warm },
  { at: SOUTH_WEST, size: 1, color: tones.gain },
  { at: SOUTH, size: 0.85, color: tones.pale },
  { at: EAST, size: 0.85, color: tones.warm },
];

/** The earth, with traders on it who are in touch. */
export const TradersScene = () => (
  <G>
    <Defs>
      <RadialGradient id="landing-ocean" cx="0.36" cy="0.26" r="0.85">
        <Stop offset="0" stopColor={tones.brand} />
        <Stop offset="0.5" stopColor={tones.dusk} />
        <Stop offset="1" stopColor={tones.deep} />
      </RadialGradient>
      <RadialGradient id="landing-air" cx="0.5" cy="0.5" r="0.5">
        <Stop offset="0.78" stopColor={tones.bright} stopOpacity={0.5} />
        <Stop offset="0.86" stopColor={tones.brand} stopOpacity={0.14} />
        <Stop offset="1" stopColor={tones.brand} stopOpacity={0} />
      </RadialGradient>
    </Defs>
    <G fill="none" stroke={tones.soft}>
      <Circle r={RADIUS + 34} strokeOpacity={0.16} />
      <Circle r={RADIUS + 76} strokeOpacity={0.08} />
    </G>
    <Circle cx={-162} cy={58} r={3} fill={tones.soft} />
    <Circle cx={141} cy={-98} r={2.5} fill={tones.soft} />
    <Circle r={RADIUS / 0.8} fill="url(#landing-air)" />
    <Circle r={RADIUS} fill="url(#landing-ocean)" stroke={tones.soft} strokeOpacity={0.45} />
    <G fill="none" stroke={tones.pale} strokeLinecap="round">
      <Path d={rim} strokeWidth={2.2} strokeOpacity={0.45} />
      <Path d={between} strokeWidth={3.1} strokeOpacity={0.7} />
      <Path d={middle} strokeWidth={3.8} strokeOpacity={0.9} />
      <Path d={ROUTES} stroke={tones.bright} strokeWidth={6} strokeOpacity={0.25} />
      <Path d={ROUTES} stroke={tones.white} strokeWidth={1.5} />
    </G>
    {TRADERS.map(({ at: [x, y], size, color }) => (
      <G key={x} transform={`translate(${x} ${y}) scale(${size})`}>
        <Circle r={21} fill={color} fillOpacity={0.2} />
        <Circle r={15} fill={color} stroke={tones.deep} strokeWidth={1.5} />
        <Circle cy={-4} r={4} fill={tones.dusk} />
        <Path d="M-7.5 7.5a7.5 6 0 0 1 15 0q-7.5 4-15 0Z" fill={tones.dusk} />
      </G>
    ))}
  </G>
);
