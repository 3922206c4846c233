import { observer } from 'mobx-react-lite';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import type { OrderEntryScreenViewModel } from '../../view-models/OrderEntryScreenViewModel';
import { sizeFieldTestIds } from './sizeFieldTestIds';

type OrderTypeComponentProps = {
  viewModel: Pick<
    OrderEntryScreenViewModel,
    'displayOrderType' | 'onOrderTypeTabValueChange' | 'orderTypeTabOptions'
  >;
};

/** Chooses between an order at the market's price and one at a price of its own. */
export const OrderTypeComponent = observer(({ viewModel }: OrderTypeComponentProps) => (
  <TabsView
    testID={sizeFieldTestIds.orderType.tabBar}
    variant="underline"
    size="Medium"
    withAnimation
    fillWidth
    options={viewModel.orderTypeTabOptions}
    value={viewModel.displayOrderType}
    onValueChange={viewModel.onOrderTypeTabValueChange}
  />
));
