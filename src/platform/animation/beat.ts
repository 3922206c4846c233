/** One beat of something alive: it grows quickly, shrinks slowly and rests for a moment. */
export const BEAT = [
  { offset: 0, scale: 1 },
  { offset: 0.37, scale: 1.05 },
  { offset: 0.92, scale: 1 },
  { offset: 1, scale: 1 },
] as const;

export const BEAT_MS = 1633;
