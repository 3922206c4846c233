/*
 * Draws a tilted sheet with three lines, and over its lower right part a magnifier with an
 * exclamation mark in it. The shapes are painted in order, so the glass has to come after the
 * paper and the mark after the glass.
 */
import { Circle, G, Path, Rect } from '#/platform/vectorShapes';
import { Illustration, type IllustrationProps } from './Illustration';

/**
 * One plain colour for each part; `frame` serves both the handle and the rim of the glass.
 */
type Colors = { backdrop: string; paper: string; lines: string; frame: string; glass: string; mark: string };

/** A magnifier that found nothing on the list. */
export const ListRetrievingErrors = ({ colors, ...props }: IllustrationProps & { colors: Colors }) => (
  <Illustration size={60} {...props}>
    <Circle cx={30} cy={30} r={28} fill={colors.backdrop} />
    <G transform="rotate(-8 30 30)">
      <Rect x={14} y={11} width={30} height={38} rx={5} fill={colors.paper} />
      <Path
        d="M20 19h.01M26 19h12M20 27h.01M26 27h12M20 35h.01M26 35h12"
        stroke={colors.lines}
        strokeWidth={3.5}
        strokeLinecap="round"
      />
    </G>
    <Path d="m46 46 6 6" stroke={colors.frame} strokeWidth={5} strokeLinecap="round" />
    <Circle cx={38} cy={38} r={10} fill={colors.glass} stroke={colors.frame} strokeWidth={3} />
    <Path d="M38 33v5.5M38 43h.01" stroke={colors.mark} strokeWidth={3} strokeLinecap="round" />
  </Illustration>
);
