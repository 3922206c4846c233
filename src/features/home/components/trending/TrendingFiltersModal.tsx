/*
 * Shows the sheet of the filter that the view model holds as `selectedFilter`, and nothing while
 * there is none. Whether the sheet is visible is a separate matter, held by the owner in
 * `isShowing`. Rankings and periods apply at one press, while markets wait for their confirm
 * button.
 */
import { observer } from 'mobx-react-lite';
import type { TrendingViewModel } from '#/features/discovery/view-models/TrendingViewModel';
import { getTrendingFiltersTitle } from '#/features/watchlists/logic/trendingFilters';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeTrendingTestIds as testIds } from './homeTrendingTestIds';
import { MarketTypeView } from './MarketTypeView';
import { TimeframeTypeView } from './TimeframeTypeView';
import { TrendingTypeView } from './TrendingTypeView';

type TrendingFiltersModalProps = {
  viewModel: TrendingViewModel;
  isShowing: boolean;
  /**
   * Hides the sheet but leaves `selectedFilter` as it is. That is cleared in `onDismiss`, so the
   * title and the picker do not vanish as soon as closing is asked for.
   */
  closeModal: () => void;
};

/** The sheet of the filter that was pressed. What was chosen in it but not confirmed goes with it. */
export const TrendingFiltersModal = observer(
  ({ viewModel, isShowing, closeModal }: TrendingFiltersModalProps) => {
    const texts = useStrings().discoverScreen.trending.trendingFilters;
    const { marketTypeViewModel, selectedFilter, trendingFiltersStore } = viewModel;
    // Hooks have to stay above this return, or their number would change between renders.
    if (!selectedFilter) return null;

    // Turns a setter into a press handler that closes first. Pressing `1_hour` calls
    // `closeModal()` and then `onSelectTimeFilter('1_hour')`. It is generic because rankings and
    // periods differ in type.
    const closeAnd =
      <Value,>(choose: (value: Value) => void) =>
      (value: Value): void => {
        closeModal();
        choose(value);
      };
    // Three elements may be made here, but only the one put into the sheet is mounted. The markets
    // entry is undefined while there is no `marketTypeViewModel`.
    const pickers = {
      markets: marketTypeViewModel && (
        <MarketTypeView viewModel={marketTypeViewModel} onFinishSaving={closeModal} />
      ),
      trending: (
        <TrendingTypeView
          trending={trendingFiltersStore.trending}
          onConfirmSelection={closeAnd(viewModel.onSelectTrendingFilter)}
        />
      ),
      time: (
        <TimeframeTypeView
          time={trendingFiltersStore.time}
          onConfirmSelection={closeAnd(viewModel.onSelectTimeFilter)}
        />
      ),
    };
    return (
      <EitherSheet
        testID={testIds.modal}
        visible={isShowing}
        onClose={closeModal}
        onDismiss={() => viewModel.onPressFilterType(undefined)}
        headerTitle={getTrendingFiltersTitle(selectedFilter, texts)}
        bottomInset={0}
        older={OLDER}
      >
        {pickers[selectedFilter]}
      </EitherSheet>
    );
  },
);

const OLDER = { headerStyle: { marginBottom: spacing[24] } };
