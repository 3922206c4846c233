import { colorPalette } from './colorPalette';
import type { ThemeChoice } from './themeChoice';

/**
 * The colour of a falling price, and of all that falls or loses; the same for what rises or gains. Changes, profits, the
 * heat map and charts take it from here, and on charts also the marks of trades. The heat map's explanation names both in
 * words. What else sells, has failed or warns has tokens of its own.
 */
export const trendRamps = { positive: colorPalette.green, negative: colorPalette.red };

export const createTrendColors = (choose: ThemeChoice) => {
  const shadesOf = (ramp: typeof colorPalette.red) => ({
    /** Of figures, lines and candles. */
    default: choose(ramp[500], ramp[600]),
    bold: choose(ramp[400], ramp[700]),
    /** A figure on a pill. */
    pill: { color: choose(ramp[200], ramp[900]), backgroundColor: choose(ramp[900], ramp[200]) },
    /** Of the heat map. White text is legible on it. */
    tile: ramp[600],
  });
  return {
    positive: shadesOf(trendRamps.positive),
    negative: shadesOf(trendRamps.negative),
    /** A loss on the older screen of an instrument's trades, which has a red of its own in the light theme. */
    olderNegative: choose(trendRamps.negative[500], '#DF1D2C'),
  };
};
