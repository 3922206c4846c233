import { useLayoutEffect, useRef } from 'react';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useOpenings } from '../one-tap/useOpenings';
import {
  type PressedOrder,
  QuickTradeModalComponent,
  type QuickTradeModalComponentProps,
} from './QuickTradeModalComponent';
import { quickTradeModalTestIds } from './quickTradeModalTestIds';

type QuickTradeModalViewProps = Pick<QuickTradeModalComponentProps, 'isLoading' | 'onConfirm'> &
  Pick<PressedOrder, 'instrumentScreenViewModel'> &
  Partial<Pick<PressedOrder, 'lots' | 'symbol' | 'tradeSide'>> & {
    visible: boolean;
    onDismissModal: () => void;
  };

/** The order that the sheet asks about. Its host may have forgotten it before the sheet has slid out. */
const usePressedOrder = ({
  visible,
  symbol,
  lots,
  tradeSide,
  instrumentScreenViewModel,
}: QuickTradeModalViewProps): PressedOrder | undefined => {
  const drawn = useRef<PressedOrder>(undefined);
  const current =
    symbol && lots && tradeSide ? { symbol, lots, tradeSide, instrumentScreenViewModel } : undefined;
  const order = visible ? current : drawn.current;
  useLayoutEffect(() => {
    drawn.current = order;
  });
  return order;
};

/** Shows what a quick trade will do before it is sent. */
export const QuickTradeModalView = (props: QuickTradeModalViewProps) => {
  const { visible, onDismissModal, onConfirm, isLoading } = props;
  const { placeOrder } = useStrings().instrumentScreen.quickTradeModal;
  const opening = useOpenings(visible);
  const order = usePressedOrder(props);
  return (
    <BottomSheetView
      testID={quickTradeModalTestIds.modal}
      accessibilityLabel={placeOrder}
      visible={visible}
      onClose={onDismissModal}
      // Closed while the order is on its way, it would look as if nothing had been sent.
      isLocked={isLoading}
      // The button may come up right under the finger that has tapped buy or sell twice.
      isShielded
      bottomInset={0}
    >
      {order && (
        <QuickTradeModalComponent
          key={opening}
          {...order}
          isShown={visible}
          onConfirm={onConfirm}
          isLoading={isLoading}
        />
      )}
    </BottomSheetView>
  );
};
