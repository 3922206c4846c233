import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { KEYBOARD_TOOLBAR_HEIGHT } from '#/ui-kit/components/inputs/KeyboardToolbarView';
import { DisabledTapHandlerView } from '#/ui-kit/components/layout/DisabledTapHandlerView';
import { ButtonBarView } from '../../../components/buttons/ButtonBarView';
import { OrderDetailsComponent } from '../../../components/details/OrderDetailsComponent';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';
import { orderEntryTestIds } from '../orderEntryTestIds';

type Props = { viewModel: OrderEntryScreenViewModel };

const PlaceOrderButton = observer(({ viewModel }: Props) => {
  const { isBuySide, isPlacingOrder, placeOrderButtonDisabled: disabled } = viewModel;
  return (
    <DisabledTapHandlerView disabled={disabled} busy={isPlacingOrder} onPress={viewModel.onDisabledPress}>
      <ButtonView
        testID={orderEntryTestIds.placeOrderButton}
        text={viewModel.orderButtonText}
        variant={isBuySide ? 'positive' : 'negative'}
        size="lg"
        isFullWidth
        disabled={disabled}
        loading={isPlacingOrder}
        onPress={viewModel.onPlaceOrder}
      />
    </DisabledTapHandlerView>
  );
});

/**
 * Always in reach: what the order comes to, and the button that places it. They share their room with the fields.
 */
export const OrderBarComponent = ({ viewModel, room }: Props & { room: number }) => {
  const isTyping = useKeyboardHeight() > 0;
  // With a keyboard, a small phone has hardly room for a field.
  if (isTyping && room < LEAST_ROOM) return <View style={UNDER_TOOLBAR} />;
  return (
    <ButtonBarView>
      {!isTyping && <OrderDetailsComponent vm={viewModel.orderDetails} />}
      <PlaceOrderButton viewModel={viewModel} />
    </ButtonBarView>
  );
};

/** For the toolbar, the button and a field with its message. */
const LEAST_ROOM = 200;

const UNDER_TOOLBAR = { height: KEYBOARD_TOOLBAR_HEIGHT };
