/*
 * Offers the rankings as buttons, one to a row, with the current one marked. A press hands the
 * ranking straight to the caller without a confirm button.
 */
import { formatTrendingFilterValue } from '#/features/watchlists/logic/trendingFilters';
import type { TrendingRanking } from '#/features/watchlists/stores/TrendingFiltersStore';
import { useStrings } from '#/localisation/useStrings';
import { FilterChoicesView } from './FilterChoicesView';

type TrendingTypeViewProps = {
  trending: TrendingRanking;
  onConfirmSelection: (trending: TrendingRanking) => void;
};

/**
 * Rows of one give each label the full width. A ranking missing here could not be picked, and the
 * type would not tell.
 */
const ROWS: TrendingRanking[][] = [['volume'], ['traders'], ['deals'], ['volume_change']];

/** What makes an instrument trend. */
export const TrendingTypeView = ({ trending, onConfirmSelection }: TrendingTypeViewProps) => {
  const { trendingFilters } = useStrings().discoverScreen.trending;
  // `volume_change` takes its label from the texts of this sheet, while the others share the
  // formatter with the filter buttons.
  const getLabel = (value: TrendingRanking) =>
    value === 'volume_change'
      ? trendingFilters.trendingTypeModal.buttons.volAverage
      : formatTrendingFilterValue({ type: 'trending', value }, trendingFilters);
  return (
    <FilterChoicesView rows={ROWS} getLabel={getLabel} selected={[trending]} onPress={onConfirmSelection} />
  );
};
