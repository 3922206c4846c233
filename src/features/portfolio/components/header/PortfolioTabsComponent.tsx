/*
 * Connects the tabs to the trades model: it reads the selection and both counts as an observer and
 * sends presses back.
 */
import { observer } from 'mobx-react-lite';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioTabsView } from './PortfolioTabsView';

export const PortfolioTabsComponent = observer(({ model }: { model: TradesViewModel }) => (
  <PortfolioTabsView
    selectedTab={model.selectedTradeTab}
    positionCount={model.portfolio.positionCount}
    orderCount={model.portfolio.orderCount}
    onTabPress={model.onTabPress}
    extraHorizontalPadding={32}
  />
));
