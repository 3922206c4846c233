import { observer } from 'mobx-react-lite';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';
import { EquityCardCollapsedComponent } from './EquityCardCollapsedComponent';

/** The bar above the list. It leads to the history and to the price alerts. */
export const PortfolioTopBarComponent = observer(({ model }: { model: TradesViewModel }) => (
  <EquityCardCollapsedComponent
    headerActionsState={model.headerActionsState}
    isVisibleNotificationBell={model.isVisiblePriceAlert}
    onPriceAlertCenterPress={model.onPriceAlertCenterPress}
    isVisibleHistory={model.isVisibleHistory}
    openHistory={model.onHistoryPress}
  />
));
