import { noise } from '../../sandbox/world/noise';

/** What a faulty server, a broken record or another version of the app may have put in any place. */
const FOREIGN = [null, undefined, '', 'x', '<b', 0, -1, 1e21, true, [], {}, [null], [[]], [{}]] as const;

/** Draws numbers from 0 up to the limit, always the same for the same seed. */
export const createDraw = (seed: number) => {
  let drawn = 0;
  return (limit: number): number => Math.min(Math.floor(((noise(seed, drawn++) + 1) / 2) * limit), limit - 1);
};

type Draw = ReturnType<typeof createDraw>;

const isBranch = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && Object.keys(value).length > 0;

/** A copy of the data in which one place, at any depth, holds what does not belong there. */
export const spoil = (data: unknown, draw: Draw): unknown => {
  if (!isBranch(data) || draw(8) === 0) return structuredClone(FOREIGN[draw(FOREIGN.length)]);
  const names = Object.keys(data);
  const name = names[draw(Math.min(names.length, 12))]!;
  const copy = Array.isArray(data) ? [...data] : { ...data };
  return Object.assign(copy, { [name]: spoil((data as Record<string, unknown>)[name], draw) });
};
