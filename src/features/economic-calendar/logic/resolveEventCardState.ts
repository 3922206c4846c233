/**
 * An event expires once its time is past; at equal times it is still "default".
 */
export type EventCardState = 'default' | 'expired';

/** Both in milliseconds. */
export const resolveEventCardState = (eventTimeMs: number, nowMs: number): EventCardState =>
  eventTimeMs < nowMs ? 'expired' : 'default';
