/*
 * Offers the periods as buttons with the current one marked. A press hands the period straight to
 * the caller, so there is no confirm button.
 */
import { formatTrendingFilterValue } from '#/features/watchlists/logic/trendingFilters';
import type { TrendingPeriod } from '#/features/watchlists/stores/TrendingFiltersStore';
import { useStrings } from '#/localisation/useStrings';
import { FilterChoicesView } from './FilterChoicesView';

type TimeframeTypeViewProps = {
  time: TrendingPeriod;
  onConfirmSelection: (time: TrendingPeriod) => void;
};

/**
 * Only periods listed here can be picked, and the type does not demand that all are. The last one
 * is alone in its row and so takes the full width.
 */
const ROWS: TrendingPeriod[][] = [['30_minutes', '1_hour'], ['6_hours', '24_hours'], ['48_hours']];

/** Over which time the trend is reckoned. */
export const TimeframeTypeView = ({ time, onConfirmSelection }: TimeframeTypeViewProps) => {
  const { trendingFilters } = useStrings().discoverScreen.trending;
  return (
    <FilterChoicesView
      rows={ROWS}
      getLabel={(value) => formatTrendingFilterValue({ type: 'time', value }, trendingFilters)}
      selected={[time]}
      onPress={onConfirmSelection}
    />
  );
};
