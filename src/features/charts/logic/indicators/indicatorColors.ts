import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export const getBollingerBandOutputs = ({ colors }: UIKitTheme) => ({
  'Bollinger Bands Top': colors.text.primary,
  'Bollinger Bands Median': colors.text.primary,
  'Bollinger Bands Bottom': colors.text.primary,
});

/** As they are stored. */
export const getStochasticsOutputs = ({ colors }: UIKitTheme) => ({
  Fast: colors.surface.brand.default,
  Slow: colors.surface.negative.default,
});

/** As the settings screen names them. */
export const getStochasticsCustomOutput = ({ colors }: UIKitTheme) => ({
  '%K': colors.surface.brand.default,
  '%D': colors.surface.negative.default,
});

export const getRSIOutputs = ({ colors }: UIKitTheme) => ({ RSI: colors.text.primary });

export const getMacdOutputs = ({ colors }: UIKitTheme) => ({
  MACD: colors.text.primary,
  Signal: colors.surface.brand.default,
  'Increasing Bar': colors.surface.positive.default,
  'Decreasing Bar': colors.surface.negative.default,
});

export const getMaOutputs = ({ colors }: UIKitTheme) => ({ MA: colors.text.primary });

export const getVolumeUnderlayOutputs = ({ colors }: UIKitTheme) => ({
  'Up Volume': colors.surface.positive.default,
  'Down Volume': colors.surface.negative.default,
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
