import type { UTCTimestamp } from 'lightweight-charts';

/** A bar that can be drawn: all four prices are above 0, and high and low enclose the other two. */
export type Bar = {
  /** Its start, in seconds since the epoch. */
  time: UTCTimestamp;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
  /** A "gap" came without prices and lies flat at the close before it. A "live" one was started by the page. */
  origin?: 'gap' | 'live';
};
