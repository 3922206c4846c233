import type {
  ChartIndicatorType,
  IndicatorCustomSettings,
} from '#/chart-page/messages/ChartIndicatorSetting';
import type { IndicatorsTheme } from './getIndicatorsTheme';

/** The user's values of one indicator in the colours of the theme. */
export const applyIndicatorsTheme = (
  custom: IndicatorCustomSettings,
  theme: IndicatorsTheme,
  type: ChartIndicatorType,
): IndicatorCustomSettings => ({
  ...custom,
  ...(custom.parameters && { parameters: { ...custom.parameters, ...theme.parameters.init } }),
  outputs: { ...theme.study[type] },
});
