/**
 * Translates the chart page's headings in two steps: the heading gives a label key, and the key
 * gives the text among the labels passed in. The match is exact in case and spacing, which is why
 * 'Over Bought' and 'OverBought' both appear with the same key. The settings rows use this for
 * fields and outputs alike.
 */
const headingLabelKeys = new Map(
  Object.entries({
    Period: 'period',
    Field: 'field',
    'Standard Deviations': 'standardDeviations',
    'Moving Average Type': 'movingAverageType',
    'Channel Fill': 'channelFill',
    'Bollinger Bands Top': 'bollingerBandsTop',
    'Bollinger Bands Median': 'bollingerBandsMedian',
    'Bollinger Bands Bottom': 'bollingerBandsBottom',
    Panel: 'panel',
    'Show as Underlay': 'showAsUnderlay',
    'Y-Axis': 'yAxis',
    'Invert Y-Axis': 'invertYAxis',
    '%K Periods': 'percentKPeriods',
    Fast: 'fast',
    '%K Smoothing Periods': 'percentKSmoothingPeriods',
    '%D Periods': 'percentDPeriods',
    '%K': 'percentK',
    '%D': 'percentD',
    'Over Bought': 'overBought',
    OverBought: 'overBought',
    'Over Sold': 'overSold',
    OverSold: 'overSold',
    'Show Zones': 'showZones',
    RSI: 'rsi',
    MACD: 'macd',
    Signal: 'signal',
    'Increasing Bar': 'increasingBar',
    'Decreasing Bar': 'decreasingBar',
    'Fast MA Period': 'fastMAPeriod',
    'Slow MA Period': 'slowMAPeriod',
    'Signal Period': 'signalPeriod',
    Offset: 'offset',
    Type: 'type',
    MA: 'ma',
    'Up Volume': 'upVolume',
    'Down Volume': 'downVolume',
  } as const),
);

/**
 * The union of the keys listed above, so a new heading with a new key widens what `labels` may
 * hold.
 */
type LabelKey = NonNullable<ReturnType<typeof headingLabelKeys.get>>;

/** The chart page words its headings in English. One that is not known here stays as it is. */
export const getLocalizedHeading = (heading: string, labels: Partial<Record<LabelKey, string>>): string => {
  const key = headingLabelKeys.get(heading);
  // An empty label falls back to the heading too, as does a key that `labels` lacks.
  return (key && labels[key]) || heading;
};
