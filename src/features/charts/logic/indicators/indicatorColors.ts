import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

// Among the candles no line is green or red, and no two indicators there have the same colour.

export const getBollingerBandOutputs = ({ colors }: UIKitTheme) => ({
  'Bollinger Bands Top': colors.text.accent.blue.default,
  'Bollinger Bands Median': colors.text.accent.blue.default,
  'Bollinger Bands Bottom': colors.text.accent.blue.default,
});

/** As they are stored. */
export const getStochasticsOutputs = ({ colors }: UIKitTheme) => ({
  Fast: colors.text.accent.violet.default,
  Slow: colors.text.accent.orange.bold,
});

/** As the settings screen names them. */
export const getStochasticsCustomOutput = ({ colors }: UIKitTheme) => ({
  '%K': colors.text.accent.violet.default,
  '%D': colors.text.accent.orange.bold,
});

export const getRSIOutputs = ({ colors }: UIKitTheme) => ({
  RSI: colors.text.accent.orange.bold,
});

export const getMacdOutputs = ({ colors }: UIKitTheme) => ({
  MACD: colors.text.accent.blue.default,
  Signal: colors.text.accent.orange.bold,
  'Increasing Bar': colors.trend.positive.default,
  'Decreasing Bar': colors.trend.negative.default,
});

export const getMaOutputs = ({ colors }: UIKitTheme) => ({
  MA: colors.text.accent.violet.default,
});

export const getVolumeUnderlayOutputs = ({ colors }: UIKitTheme) => ({
  'Up Volume': colors.trend.positive.default,
  'Down Volume': colors.trend.negative.default,
});

export const getYAxisCustomParameterColor = ({ colors }: UIKitTheme) => ({
  yaxisDisplay: colors.text.primary,
});

/** As they are stored. */
export const getIndicatorParameterColors = ({ colors }: UIKitTheme) => ({
  studyOverSoldColor: colors.text.primary,
  studyOverBoughtColor: colors.text.primary,
});

/** As the settings screen names them. */
export const getIndicatorCustomParameterColors = ({ colors }: UIKitTheme) => ({
  studyOverSold: colors.text.primary,
  studyOverBought: colors.text.primary,
});
