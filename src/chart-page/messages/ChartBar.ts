/** One candle. A gap bar has no `Open`, `High` and `Low`, and repeats the close before it, if there is one. */
export type ChartBar = {
  /** When the bar starts, as date-time text. */
  DT: string;
  Open?: number;
  High?: number;
  Low?: number;
  Close: number | null;
  Volume: number;
};

/** How long a bar lasts: `interval` times the unit. */
export type ChartPeriodicity = {
  period: number;
  interval: number;
  timeUnit: 'minute' | 'day' | 'week' | 'month';
};
