/*
 * Draws three overlapping account cards over two faint rings. Later elements cover earlier ones,
 * so the order of the cards sets their depth: glass at the back, paper in between, the chosen one
 * in front. The shared card draws shadow, body, logo and two text bars, then its children, which
 * use the card's own coordinates and so turn and shrink with it.
 */
import type { ReactNode } from 'react';
import { LOGO } from '#/../assets/logo';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from '#/platform/drawing/vectorShapes';
import { curveThrough } from './curveThrough';
import { tones } from './tones';

/**
 * Centred on the origin, since -120 + 240 / 2 and -76 + 152 / 2 are both 0, so each card turns and
 * scales about its middle. The edges lie at 120 and 76. The filled area under the balance repeats
 * these edges and the corner of 20 as plain numbers, and has to change with them.
 */
const CARD = { x: -120, y: -76, width: 240, height: 152, rx: 20 };
/**
 * The order matters: the first shape is drawn fainter than the second.
 */
const [upper, lower] = LOGO.shapes;

/**
 * Starts on the left edge at 56, where the rounded corner begins (76 - 20), so the area below it
 * can close along the card's outline. The last point is also the centre of the white dot.
 */
const BALANCE = curveThrough([
  [-120, 56],
  [-84, 42],
  [-52, 50],
  [-14, 28],
  [18, 38],
  [54, 10],
  [74, 16],
  [98, -8],
]);
/**
 * Heights double as React keys, so no two may be equal. The bars stand on y = -14, and their
 * opacity grows by 0.13 each: the sixth reaches 0.35 + 5 * 0.13 = 1, the most there is.
 */
const BARS = [16, 26, 20, 34, 28, 44];

type CardProps = { transform: string; fill: string; ink: string; children?: ReactNode };

const Card = ({ transform, fill, ink, children }: CardProps) => (
  <G transform={transform}>
    {[4, 9, 15].map((drop) => (
      <Rect
        key={drop}
        {...CARD}
        y={CARD.y + drop}
        rx={CARD.rx + drop / 2}
        fill={tones.night}
        fillOpacity={0.16}
      />
    ))}
    <Rect {...CARD} fill={fill} stroke={tones.pale} strokeOpacity={0.45} />
    <G transform="translate(-101 -58) scale(0.6)" fill={ink}>
      <Path d={upper!.d} fillOpacity={0.7} />
      <Path d={lower!.d} />
    </G>
    <Rect x={-62} y={-56} width={70} height={8} rx={4} fill={ink} fillOpacity={0.9} />
    <Rect x={-62} y={-42} width={42} height={6} rx={3} fill={ink} fillOpacity={0.4} />
    {children}
  </G>
);

/** Accounts to choose from, the chosen one in front. */
export const AccountsScene = () => (
  <G>
    <Defs>
      <LinearGradient id="landing-glass" x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor={tones.shade} />
        <Stop offset="1" stopColor={tones.deep} />
      </LinearGradient>
      <LinearGradient id="landing-paper" x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor={tones.white} />
        <Stop offset="1" stopColor={tones.soft} />
      </LinearGradient>
      <LinearGradient id="landing-chosen" x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor={tones.bright} />
        <Stop offset="0.5" stopColor={tones.brand} />
        <Stop offset="1" stopColor={tones.shade} />
      </LinearGradient>
      <LinearGradient id="landing-balance" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={tones.white} stopOpacity={0.3} />
        <Stop offset="1" stopColor={tones.white} stopOpacity={0} />
      </LinearGradient>
    </Defs>
    <G fill="none" stroke={tones.soft}>
      <Circle r={172} strokeOpacity={0.14} />
      <Circle r={214} strokeOpacity={0.07} />
    </G>
    <Card
      transform="translate(-34 -62) rotate(-14) scale(0.86)"
      fill="url(#landing-glass)"
      ink={tones.soft}
    />
    <Card transform="translate(32 -18) rotate(6) scale(0.95)" fill="url(#landing-paper)" ink={tones.brand}>
      {BARS.map((height, index) => (
        <Rect
          key={height}
          x={34 + index * 12}
          y={-14 - height}
          width={7}
          height={height}
          rx={2.5}
          fill={tones.brand}
          fillOpacity={0.35 + index * 0.13}
        />
      ))}
    </Card>
    <Card transform="translate(-14 56) rotate(-5)" fill="url(#landing-chosen)" ink={tones.white}>
      <Rect x={-101} y={-16} width={92} height={14} rx={7} fill={tones.white} />
      <Rect x={-101} y={6} width={34} height={8} rx={4} fill={tones.gain} />
      <Path d={`${BALANCE}H120V56a20 20 0 0 1-20 20H-100a20 20 0 0 1-20-20Z`} fill="url(#landing-balance)" />
      <Path d={BALANCE} fill="none" stroke={tones.white} strokeWidth={2.5} />
      <Circle cx={98} cy={-8} r={4.5} fill={tones.white} />
      <Circle cx={92} cy={-48} r={13} fill={tones.warm} />
      <Path
        d="m86 -48 4.5 4.5 8-9"
        fill="none"
        stroke={tones.dusk}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Card>
  </G>
);
