/*
 * Gathers the theme's indicator colours into one object, which `applyIndicatorsTheme` lays over a
 * settings record: `study` becomes its outputs and `parameters.init` joins its parameters.
 */
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import {
  getBollingerBandOutputs,
  getIndicatorParameterColors,
  getMacdOutputs,
  getMaOutputs,
  getRSIOutputs,
  getStochasticsOutputs,
  getVolumeUnderlayOutputs,
} from './indicatorColors';

export type IndicatorsTheme = {
  /** For each indicator, the colours of its outputs by their names. */
  study: Record<ChartIndicatorType, Record<string, string>>;
  /**
   * Reaches only records that have `parameters`, which are those with zones.
   */
  parameters: { init: { studyOverSoldColor: string; studyOverBoughtColor: string } };
};

/**
 * Stochastics takes the stored names 'Fast' and 'Slow' here, while the settings rows look its
 * colours up as '%K' and '%D'.
 */
export const getIndicatorsTheme = (theme: UIKitTheme): IndicatorsTheme => ({
  study: {
    'Bollinger Bands': getBollingerBandOutputs(theme),
    Stochastics: getStochasticsOutputs(theme),
    rsi: getRSIOutputs(theme),
    ma: getMaOutputs(theme),
    macd: getMacdOutputs(theme),
    'vol undr': getVolumeUnderlayOutputs(theme),
  },
  parameters: { init: getIndicatorParameterColors(theme) },
});
