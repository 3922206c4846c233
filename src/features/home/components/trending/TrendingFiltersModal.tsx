import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { TrendingViewModel } from '#/features/discovery/view-models/TrendingViewModel';
import { getTrendingFiltersTitle } from '#/features/watchlists/logic/trendingFilters';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { SheetBodyView } from '#/legacy-ui/components/modals/SheetBodyView';
import { useStores } from '#/root/useStores';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeTrendingTestIds as testIds } from './homeTrendingTestIds';
import { MarketTypeView } from './MarketTypeView';
import { TimeframeTypeView } from './TimeframeTypeView';
import { TrendingTypeView } from './TrendingTypeView';

type TrendingFiltersModalProps = {
  viewModel: TrendingViewModel;
  isShowing: boolean;
  closeModal: () => void;
};

/** The sheet of the filter that was pressed. What was chosen in it but not confirmed goes with it. */
export const TrendingFiltersModal = observer(
  ({ viewModel, isShowing, closeModal }: TrendingFiltersModalProps) => {
    const { featureFlagsStore, localeStore } = useStores();
    const { marketTypeViewModel, selectedFilter, trendingFiltersStore } = viewModel;
    if (!selectedFilter) return null;

    const closeAnd =
      <Value,>(choose: (value: Value) => void) =>
      (value: Value): void => {
        closeModal();
        choose(value);
      };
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
    const picker = pickers[selectedFilter];
    const title = getTrendingFiltersTitle(
      selectedFilter,
      localeStore.strings.discoverScreen.trending.trendingFilters,
    );
    const onGone = () => viewModel.onPressFilterType(undefined);
    return featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08')?.payload ? (
      <BottomSheetView
        testID={testIds.modal}
        visible={isShowing}
        onClose={closeModal}
        onDismiss={onGone}
        headerTitle={title}
        bottomInset={0}
      >
        {picker}
      </BottomSheetView>
    ) : (
      <BaseModal
        testID={testIds.modal}
        isShowing={isShowing}
        closeModal={closeModal}
        onModalHide={onGone}
        headerText={title}
        swipeDirection="down"
        safeArea="bottom"
        hideCloseButton
      >
        <SheetBodyView>
          <View style={styles.underHeader}>{picker}</View>
        </SheetBodyView>
      </BaseModal>
    );
  },
);

const styles = StyleSheet.create({ underHeader: { paddingTop: spacing[24] } });
