/*
 * Joins an instrument's model to the buy and sell buttons. Prices and spread go down as functions,
 * so this component does not read them in its own render and a new price alone does not render it
 * again. Presses on disabled buttons have their own handlers.
 */
import { observer } from 'mobx-react-lite';
import { BuySellButtonView } from '#/features/order-entry/components/buttons/BuySellButtonView';
import type { InstrumentScreenViewModel } from '../view-models/InstrumentScreenViewModel';

type InstrumentTradeButtonsProps = { model: InstrumentScreenViewModel; disabled?: boolean };

/** An instrument's two prices, each of which leads to the order ticket. */
export const InstrumentTradeButtonsComponent = observer(
  ({ model, disabled }: InstrumentTradeButtonsProps) => (
    <BuySellButtonView
      bidPrice={() => model.bidPrice}
      askPrice={() => model.askPrice}
      spread={() => model.spread}
      onSellPress={model.onSellPress}
      onBuyPress={model.onBuyPress}
      onDisabledSellPress={model.onDisabledSellPress}
      onDisabledBuyPress={model.onDisabledBuyPress}
      disabled={disabled}
    />
  ),
);
