/*
 * Fills the given size with a night background, a glow, one of four scenes and a dark fade behind
 * the buttons, painted in that order. The scenes draw around their own origin and know nothing of
 * the screen; this view moves that origin to the middle of the free room and scales the scene to
 * fit. Screen readers skip it all.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Defs,
  Ellipse,
  G,
  LinearGradient,
  RadialGradient,
  Rect,
  Stop,
  Svg,
} from '#/platform/drawing/vectorShapes';
import type { LandingPicture } from '../../../view-models/LandingScreenRedesignViewModel';
import { AccountsScene } from './AccountsScene';
import { MarketsScene } from './MarketsScene';
import { RiskScene } from './RiskScene';
import { TradersScene } from './TradersScene';
import { tones } from './tones';

type LandingPictureViewProps = {
  picture: LandingPicture;
  width: number;
  height: number;
  /** Where the texts end. */
  top: number;
  /** Where the buttons begin. */
  bottom: number;
};

/**
 * Its keys have to cover the values of the picture prop, which picks the scene directly.
 */
const SCENES = { markets: MarketsScene, traders: TradersScene, accounts: AccountsScene, risk: RiskScene };

/** What matters of a scene lies in this box around its origin. The rest runs off the screen, or into the dark. */
const CORE = { width: 370, height: 330 };
/**
 * Keeps the subject readable when the room is short: below about 139 points (330 * 0.42) the scene
 * stops shrinking and reaches behind texts or buttons.
 */
const SMALLEST_SCALE = 0.42;

/** A picture that fills the screen, with its subject in the room that texts and buttons leave. */
export const LandingPictureView = memo(({ picture, width, height, top, bottom }: LandingPictureViewProps) => {
  const Scene = SCENES[picture];
  // The tighter direction decides. At a width of 390 with 264 points of room, that is the smaller
  // of 1.05 and 0.8, so 0.8.
  const scale = Math.max(SMALLEST_SCALE, Math.min(width / CORE.width, (bottom - top) / CORE.height));
  const middle = (top + bottom) / 2;
  const glow = `landing-glow-${picture}`;
  // Fades in from 24 points above the buttons to 64 below their top edge, measured in screen
  // units, and stays dark from there down.
  const dusk = `landing-dusk-${picture}`;
  return (
    <View aria-hidden style={StyleSheet.absoluteFill}>
      <Svg width={width} height={height}>
        <Defs>
          <RadialGradient id={glow} cx="0.5" cy="0.5" r="0.5">
            <Stop offset="0" stopColor={tones.brand} stopOpacity={0.42} />
            <Stop offset="0.45" stopColor={tones.brand} stopOpacity={0.17} />
            <Stop offset="1" stopColor={tones.brand} stopOpacity={0} />
          </RadialGradient>
          <LinearGradient
            id={dusk}
            gradientUnits="userSpaceOnUse"
            x1={0}
            x2={0}
            y1={bottom - 24}
            y2={bottom + 64}
          >
            <Stop offset="0" stopColor={tones.night} stopOpacity={0} />
            <Stop offset="1" stopColor={tones.night} stopOpacity={0.9} />
          </LinearGradient>
        </Defs>
        <Rect width={width} height={height} fill={tones.night} />
        <Ellipse cx={width / 2} cy={middle} rx={width} ry={height * 0.55} fill={`url(#${glow})`} />
        <G transform={`translate(${width / 2} ${middle}) scale(${scale})`}>
          <Scene />
        </G>
        <Rect width={width} height={height} fill={`url(#${dusk})`} />
      </Svg>
    </View>
  );
});
