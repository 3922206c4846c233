import { observer } from 'mobx-react-lite';
import { useScreens } from '#/navigation/screens';
import { useStores } from '#/root/useStores';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';
import { EquityCardCollapsedComponent } from './EquityCardCollapsedComponent';

/** The bar above the list. It leads to the history and to the price alerts once their screens exist. */
export const PortfolioTopBarComponent = observer(({ model }: { model: TradesViewModel }) => {
  const { featureFlagsStore } = useStores();
  const screens = useScreens();
  const isHistoryRedesigned = featureFlagsStore.get('HISTORY_SCREEN_UPLIFT_2026_07').payload;
  const hasHistory = !!screens[isHistoryRedesigned ? 'HistoryScreenRedesign' : 'History'];
  const hasAlerts = !!screens.PriceAlertCenterScreen;
  return (
    <EquityCardCollapsedComponent
      headerActionsState={hasHistory || hasAlerts ? model.headerActionsState : 'empty'}
      isVisibleNotificationBell={hasAlerts && model.isVisiblePriceAlert}
      onPriceAlertCenterPress={model.onPriceAlertCenterPress}
      isVisibleHistory={hasHistory && model.isVisibleHistory}
      openHistory={model.onHistoryPress}
    />
  );
});
