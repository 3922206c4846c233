import { MARK_ON_AMBER } from '../colors';
import type { MaterialName } from '../paints';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

/** Marks around the middle of a badge. */
export const marks = {
  alert: 'M0-5V.5M0 5.5h.01',
  check: 'm-5 .5 3.5 3.5 6.5-7',
  down: 'M0-5V5M-4.5.5 0 5 4.5.5',
  plus: 'M-5 0H5M0-5V5',
  up: 'M0 5V-5M-4.5-.5 0-5 4.5-.5',
};

type BadgeProps = { x: number; y: number; radius?: number; mark?: string; of?: MaterialName };

/** A disc. Most carry a mark that says what happens to the thing they lie on. */
export const Badge = ({ x, y, radius = 11, mark, of = 'amber' }: BadgeProps) => (
  <>
    <Slab x={x - radius} y={y - radius} width={2 * radius} height={2 * radius} radius={radius} of={of} />
    {mark && <Stroke d={mark} color={MARK_ON_AMBER} transform={`translate(${x} ${y + 0.5})`} />}
  </>
);
