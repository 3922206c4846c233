import type { Instrument } from './Instrument.ts';

const ENOUGH = 10;

/** Nobody trades a closed market, so it counts only where hardly any is open, with the day on which it closed. */
export const preferOpen = (instruments: readonly Instrument[], now: number): readonly Instrument[] => {
  const open = instruments.filter(({ terms }) => terms.schedule.isOpen(now));
  return open.length < ENOUGH ? instruments : open;
};
