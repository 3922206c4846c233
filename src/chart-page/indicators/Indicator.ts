import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import type { IndicatorValues } from './IndicatorValues';
import type { IndicatorSettings } from './readIndicatorSettings';

/** An indicator that is switched on. */
export type Indicator = { type: ChartIndicatorType; settings: IndicatorSettings; values: IndicatorValues };
