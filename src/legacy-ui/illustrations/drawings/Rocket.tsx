/*
 * Draws a rocket that flies to the upper right: flame, then fins, then the body over both.
 */
import { Circle } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Solid } from '../shapes/Solid';

/**
 * Each part is drawn upright around zero and placed by this. The window is not, so it has to be
 * moved by hand.
 */
const PLACE = { x: 39, y: 41, turn: 45 };

/** Now in earnest. */
export const Rocket = () => (
  <>
    <Solid d="M-6 13C-7 22 0 30 0 30S7 22 6 13Z" of="amber" {...PLACE} />
    <Solid
      d="M-11 0-21 10a3 3 0 0 0-1 2V20a2 2 0 0 0 3 1.5L-11 16H11L19 21.5A2 2 0 0 0 22 20V12a3 3 0 0 0-1-2L11 0Z"
      {...PLACE}
    />
    <Solid
      d="M-2.5-31.5a4 4 0 0 1 5 0C11-24 14-13 14-4 14 5 11 16 9 17H-9C-11 16-14 5-14-4-14-13-11-24-2.5-31.5Z"
      of="paper"
      {...PLACE}
    />
    <Circle cx={46} cy={35} r={6} fill={usePaints().blue.shade} />
  </>
);
