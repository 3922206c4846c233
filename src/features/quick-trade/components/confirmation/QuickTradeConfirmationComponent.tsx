import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { InstrumentScreenViewModel } from '#/features/instrument-screen/view-models/InstrumentScreenViewModel';
import type { OrderPlacementStore } from '../../stores/OrderPlacementStore';
import { QuickTradeModalView } from './QuickTradeModalView';

type QuickTradeConfirmationComponentProps = {
  instrument: InstrumentScreenViewModel;
  orderPlacementStore: OrderPlacementStore;
};

/**
 * The question before a quick trade in this instrument. Several screens ask the same store, and the one in front shows
 * it. Only this part draws when another screen covers its own.
 */
export const QuickTradeConfirmationComponent = observer(
  ({ instrument, orderPlacementStore: store }: QuickTradeConfirmationComponentProps) => {
    const isFocused = useIsFocused();
    return (
      <QuickTradeModalView
        visible={isFocused && store.orderDetailModalVisible && store.symbol === instrument.symbolName}
        onDismissModal={store.onDismissOrderDetailModal}
        onConfirm={store.onConfirmOrderDetailModal}
        isLoading={store.isPlacingOrder}
        lots={store.lots}
        tradeSide={store.side}
        symbol={instrument.symbol}
        instrumentScreenViewModel={instrument}
      />
    );
  },
);
