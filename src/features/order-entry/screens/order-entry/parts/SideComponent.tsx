/*
 * Connects the two price buttons to the view model. Prices and spread go down as functions, so a
 * tick does not by itself draw this component again. The side that is not chosen gets the disabled
 * look, but keeps its press handler.
 */
import { observer } from 'mobx-react-lite';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { BuySellButtonView } from '../../../components/buttons/BuySellButtonView';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/** Shows both prices, and chooses the side with them. */
export const SideComponent = observer(({ viewModel }: { viewModel: OrderEntryScreenViewModel }) => (
  <BuySellButtonView
    bidPrice={() => viewModel.bidPrice}
    askPrice={() => viewModel.askPrice}
    spread={() => viewModel.spread}
    showSellAsDisabled={viewModel.isBuySide}
    showBuyAsDisabled={!viewModel.isBuySide}
    onSellPress={() => viewModel.onChangeSide(TRADE_SIDE_SELL)}
    onBuyPress={() => viewModel.onChangeSide(TRADE_SIDE_BUY)}
  />
));
