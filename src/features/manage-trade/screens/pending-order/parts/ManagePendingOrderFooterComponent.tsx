/*
 * Chooses which of the two order buttons stand below the tabs and how they are arranged. Three
 * things decide it: whether the chart is expanded, whether the keyboard is up, and whether the
 * order has changes. Updating and cancelling shut each other out in part, as a running update
 * disables the cancel button. The work itself is left to the model.
 */
import { observer } from 'mobx-react-lite';
import { useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ButtonBarView } from '#/features/order-entry/components/buttons/ButtonBarView';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ManageTradeButtonComponent } from '../../../components/layout/ManageTradeButtonComponent';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';

type Props = { model: AppManagePendingOrderViewModel };
type ButtonProps = Props & { style?: ViewStyle };

const UpdateButton = observer(({ model, style }: ButtonProps) => (
  <ManageTradeButtonComponent
    style={style}
    testID={pendingOrderTestIds.updateButton}
    text={model.strings.managePendingOrderScreen.buttons.updateOrder}
    disabled={!model.hasPendingOrderChanges}
    loading={model.isModifyingOrder}
    onPress={() => {
      // The keyboard is sent away first. A faulty section scrolls into sight after a fixed wait,
      // and by then the keyboard has to have made room.
      dismissKeyboard();
      model.onUpdateOrderPress();
    }}
  />
));

/**
 * Pressing this does not cancel yet: the model's confirmation comes in between. It is disabled
 * while there is no order to cancel or an update is on its way.
 */
const CancelButton = observer(({ model, style }: ButtonProps) => (
  <ManageTradeButtonComponent
    style={style}
    testID={pendingOrderTestIds.cancelButton}
    text={model.strings.managePendingOrderScreen.buttons.cancelOrder}
    variant="outline"
    disabled={!model.order || model.isModifyingOrder}
    loading={model.isCancelingOrder}
    onPress={model.onCancelOrderButtonPress}
  />
));

/** Of a small phone. Its buttons stand side by side, to leave room for the tabs. */
const LOW_WINDOW = 700;

/** An expanded chart and a keyboard leave room for one button. */
export const ManagePendingOrderFooterComponent = observer(({ model }: Props) => {
  const styles = useStyles();
  // A window of 699 puts the buttons in a line, one of 700 stacks them.
  const isLow = useWindowDimensions().height < LOW_WINDOW;
  const isTyping = useKeyboardHeight() > 0;
  const { isChartExpanded } = model.manageTradeChartViewModel;
  // A running update counts as a change, so its button and spinner stay in place even if the
  // fields no longer differ from the order.
  const isChanged = model.hasPendingOrderChanges || model.isModifyingOrder;
  const buttonStyle = isLow ? styles.narrow : undefined;
  // With the chart expanded exactly one button shows: update if something has changed, cancel if
  // not. With the chart folded, update is there even when disabled, and cancel gives way to the
  // keyboard.
  const isCancelShown = isChartExpanded ? !isChanged : !isTyping;
  return (
    <ButtonBarView>
      <View style={[styles.buttons, isLow && styles.line]}>
        {(isChanged || !isChartExpanded) && (
          <View style={isLow && styles.share}>
            <UpdateButton model={model} style={buttonStyle} />
          </View>
        )}
        {isCancelShown && (
          <View style={isLow && styles.share}>
            <CancelButton model={model} style={buttonStyle} />
          </View>
        )}
      </View>
    </ButtonBarView>
  );
});

/**
 * In a line, share gives both buttons equal width, and a button that stands alone takes all of it.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  buttons: { gap: spacing[8] },
  line: { flexDirection: 'row', alignItems: 'center' },
  share: { flex: 1 },
  narrow: { paddingHorizontal: spacing[8] },
}));
