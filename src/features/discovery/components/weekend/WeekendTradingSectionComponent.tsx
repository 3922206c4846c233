/*
 * Feeds the weekend view model into the shared section of symbol charts and adds an info sheet
 * beside it. Filters and charts come from vm.charts, while labels and presses go through vm
 * itself. The info button reports to the view model, and the sheet follows its isInfoVisible.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { InfoBottomSheetView } from '#/ui-kit/components/sheets/InfoBottomSheetView';
import type { WeekendTradingViewModel } from '../../view-models/WeekendTradingViewModel';
import { SymbolsChartsComponent } from '../cards/SymbolsChartsComponent';
import { weekendTestIds as testIds } from './weekendTestIds';

/**
 * Outside the component, so that each render passes the same object.
 */
const ANALYTICS = { location: 'Discover - Weekend Trading', screen: 'Discover' };

/** What trades while the other markets are closed, with a word on what that means. */
export const WeekendTradingSectionComponent = observer(({ vm }: { vm: WeekendTradingViewModel }) => {
  const { t } = useStores().localeStore;
  // Without available filters the section gets undefined rather than an empty list. The title and
  // the "more" button share one handler.
  const { availableFilters, chartsPreviewViewModel, selectedFilter } = vm.charts;
  return (
    <>
      <SymbolsChartsComponent
        testIds={testIds}
        title={t('discoverScreen.weekendTrading.title')}
        filters={
          availableFilters.length > 0
            ? {
                filters: availableFilters,
                selectedFilter,
                getFormattedFilterString: vm.getFilterLabel,
                onPressSelectedFilter: vm.onPressSelectedFilter,
              }
            : undefined
        }
        chartsPreviewViewModel={chartsPreviewViewModel}
        onPressTitle={vm.onPressTitle}
        onMorePress={vm.onPressTitle}
        onInfoPress={vm.onInfoPress}
        analytics={ANALYTICS}
      />
      <InfoBottomSheetView
        testID={testIds.infoSheet}
        visible={vm.isInfoVisible}
        title={t('discoverScreen.weekendTrading.info.title')}
        description={t('discoverScreen.weekendTrading.info.description')}
        onClose={vm.onInfoClose}
      />
    </>
  );
});
