/*
 * Joins the margin figures, the lots field, the buy and sell buttons and the confirmation into one
 * block. The margin view model is created first and passed to the quick trade view model, whose
 * lots field then feeds both the figures and the stepper. Order progress is read from the
 * placement store that the view model exposes, and the same store goes to the confirmation.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import type { InstrumentScreenViewModel } from '#/features/instrument-screen/view-models/InstrumentScreenViewModel';
import { BuySellButtonView } from '#/features/order-entry/components/buttons/BuySellButtonView';
import { useMarginDetailsViewModel } from '#/features/order-entry/hooks/useMarginDetailsViewModel';
import { getSide } from '#/features/trading/logic/tradeSide';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useQuickTradeViewModel } from '../../hooks/useQuickTradeViewModel';
import { QuickTradeConfirmationComponent } from '../confirmation/QuickTradeConfirmationComponent';
import { LotsFieldComponent } from './LotsFieldComponent';
import { MarginDetailsComponent } from './MarginDetailsComponent';

/** Trades an instrument at the market's price, with nothing to fill in but the size. */
export const QuickTradeComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const { journey, mlInstanceId, symbol, symbolName } = model;
  const marginDetailsViewModel = useMarginDetailsViewModel({ symbolName });
  const viewModel = useQuickTradeViewModel({ symbol, marginDetailsViewModel, journey, mlInstanceId });
  // onUncover runs when the screen gains focus, and the returned onCover when it loses focus,
  // unmounts or gets another view model. useCallback is needed because a new function on each
  // render would run the pair again each time.
  useFocusEffect(
    useCallback(() => {
      viewModel?.onUncover();
      return viewModel?.onCover;
    }, [viewModel]),
  );
  // The view model can be missing, and then nothing is drawn. This return has to stay below the
  // hooks, which must run in the same order on every render.
  if (!viewModel) return null;
  const { lotsInputViewModel, orderPlacementStore } = viewModel;
  const { isPlacingOrder, side } = orderPlacementStore;
  const { isBuy, isSell } = getSide(side);
  // Prices and spread go down as functions, so this component does not read them while rendering
  // and a new price does not redraw the whole block.
  return (
    <View style={styles.block}>
      <MarginDetailsComponent model={marginDetailsViewModel} lotsInput={lotsInputViewModel} />
      <LotsFieldComponent
        vm={lotsInputViewModel}
        onSlidersButtonPress={model.onSlidersButtonPress}
        editable={viewModel.lotsInputEditable}
        label={viewModel.lotsLabel}
        placeholder={viewModel.lotsPlaceholder}
      />
      <BuySellButtonView
        bidPrice={() => model.bidPrice}
        askPrice={() => model.askPrice}
        spread={() => model.spread}
        onSellPress={viewModel.onSellPress}
        onBuyPress={viewModel.onBuyPress}
        onDisabledSellPress={viewModel.onDisabledSellPress}
        onDisabledBuyPress={viewModel.onDisabledBuyPress}
        disabled={!viewModel.canTrade}
        isReconnecting={!viewModel.isPriceLive}
        isLoading={isPlacingOrder}
        loadingSide={(isBuy && 'buy') || (isSell && 'sell') || undefined}
      />
      <QuickTradeConfirmationComponent instrument={model} orderPlacementStore={orderPlacementStore} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  block: { gap: spacing[12], paddingHorizontal: spacing[16] },
}));
