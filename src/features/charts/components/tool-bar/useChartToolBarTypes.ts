/*
 * Joins each chart type with its translated label, icon and test id. The fixed table sets the
 * order, and the hook adds the texts at each render.
 */
import type { ChartType } from '#/chart-page/messages/MessageToPage';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { useStrings } from '#/localisation/useStrings';
import { chartTestIds } from '#/test-ids/chartTestIds';
import {
  AreaThinnerSVG,
  BarThinnerSVG,
  CandlesThinnerSVG,
  HollowCandleThinnerSVG,
  LineThinnerSVG,
  VolumeCandleThinnerSVG,
} from './settingsSheetIcons';

type ChartTypeTile = { type: ChartType; label: string; Icon: LegacyIcon; testID: string };

/**
 * Type, key and icon. The key finds both the label and the test id and may differ from the type:
 * colored_mountain goes by area. With `as const` the keys stay literal, so one that the strings
 * lack fails the type check.
 */
const TYPES = [
  ['candle', 'candle', CandlesThinnerSVG],
  ['hollow_candle', 'hollowCandle', HollowCandleThinnerSVG],
  ['volume_candle', 'volumeCandle', VolumeCandleThinnerSVG],
  ['colored_bar', 'bar', BarThinnerSVG],
  ['colored_line', 'line', LineThinnerSVG],
  ['colored_mountain', 'area', AreaThinnerSVG],
] as const;

/** In the order of the settings sheet. */
export const useChartToolBarTypes = (): ChartTypeTile[] => {
  const labels = useStrings().chart.settings.types;
  return TYPES.map(([type, key, Icon]) => ({
    type,
    label: labels[key],
    Icon,
    testID: chartTestIds.settings.types[key],
  }));
};
