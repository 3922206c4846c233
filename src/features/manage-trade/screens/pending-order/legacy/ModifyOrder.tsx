/*
 * Draws the screen on which one pending order is changed. One view model, made from the screen's
 * params, feeds the header, the chart, the fields in the sheet, the footer button and the cancel
 * dialog, so a drag on the chart and a number typed into a field meet in the same object. The
 * sheet waits until the space between header and footer has been measured, and its fields wait for
 * `model.shownOrder`, with a loading view in their place until then. The footer button hands the
 * change over through `onModifyPress`.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { MarketOpenCountdown } from '#/features/instruments/components/MarketOpenCountdown';
import { TradeShieldView } from '#/features/order-entry/components/buttons/TradeShieldView';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { useStores } from '#/root/useStores';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ManageTradeLoadingView } from '../../../components/layout/ManageTradeLoadingView';
import { MODIFY_ORDER_LOCATION } from '../../../view-models/order/legacy/ModifyOrderViewModel';
import { CancelOrderModal } from './CancelOrderModal';
import { ModifyOrderChart } from './ModifyOrderChart';
import { ModifyOrderHeader } from './ModifyOrderHeader';
import { modifyOrderTestIds } from './modifyOrderTestIds';
import { OrderDetails } from './parts/details/OrderDetails';
import { OrderQuantityPrice } from './parts/fields/OrderQuantityPrice';
import { MarginRequired } from './parts/margin/MarginRequired';
import { StopLossAndTakeProfit } from './parts/protection/StopLossAndTakeProfit';
import { StatsPanel } from './parts/stats/StatsPanel';
import { BottomSheet } from './sheet/BottomSheet';
import { type ModifyOrderParams, useModifyOrderViewModel } from './useModifyOrderViewModel';

/** One limit or stop order: its chart, and over it a sheet with all that can be changed. */
export const ModifyOrder = observer((params: ModifyOrderParams) => {
  const styles = useStyles();
  // In this render it changes two things: what the header tells the navigation when the symbol is
  // pressed, and whether the footer keeps clear of the safe area at the bottom.
  const { isModal } = params;
  const model = useModifyOrderViewModel(params);
  const { appNavigationStore } = useStores();
  const { buttons } = useStrings().portfolioScreen.orders.modifyOrderModal;
  // Height between header and footer. The sheet is given it as a number and is not mounted while
  // it is 0. It is also the key of the shield over the footer button: when it falls from 700 to
  // 400, say, React drops the old shield and mounts a new one.
  const [room, onRoomLayout] = useMeasuredHeight();
  // Shared between the sheet and the stop loss and take profit part, so that the latter can reach
  // the scroll view around it.
  const scrollRef = useRef<ScrollViewInstance>(null);
  const isTyping = useKeyboardHeight() > 0;
  useScreenViewTracking({ screenId: MODIFY_ORDER_LOCATION, opts: { triggerFromBackground: true } });

  // The parts below pass only the name of the term to explain. Where it opens, and from which
  // screen, is settled here once for all of them.
  const onTooltipPress = (screen: string) =>
    appNavigationStore.navigateToModal({ screen: 'TooltipsModal', params: { screen, from: 'ModifyOrder' } });
  // What the quantity, price and protection parts have in common. `activeDragLine` is set by the
  // chart through `setActiveDragLine` and read here within the observer, which is how a drag on
  // the chart reaches the look of a field.
  const fieldProps = {
    model,
    activeDragLine: model.activeDragLine,
    onTooltipPress,
  };
  return (
    <View testID={modifyOrderTestIds.modifyPendingOrderModal.modifyOrder} style={styles.screen}>
      <KeyboardAvoider>
        <ModifyOrderHeader model={model} isModal={isModal} />
        {model.isMarketClosed && (
          <MarketOpenCountdown
            testID={modifyOrderTestIds.modifyPendingOrderModal.modifyOrder}
            symbol={model.symbolName}
          />
        )}
        <View onLayout={onRoomLayout} style={styles.room}>
          {room > 0 && (
            <BottomSheet
              label={model.title}
              room={room}
              position={model.sheetPosition}
              onPositionChange={model.setSheetPosition}
              isLocked={model.isLocked}
              scrollRef={scrollRef}
              chart={
                <ModifyOrderChart
                  model={model}
                  onProtectionToggle={model.chart.onChartAddOrRemoveProtectionButtonPress}
                />
              }
              head={model.shownOrder && <StatsPanel model={model} />}
            >
              {model.shownOrder ? (
                <>
                  <OrderQuantityPrice {...fieldProps} />
                  <MarginRequired model={model} />
                  <StopLossAndTakeProfit {...fieldProps} scrollRef={scrollRef} />
                  <OrderDetails model={model} onTooltipPress={onTooltipPress} />
                </>
              ) : (
                <ManageTradeLoadingView />
              )}
            </BottomSheet>
          )}
        </View>
        <View style={[styles.footer, isModal && styles.footerOfModal, isTyping && styles.footerOverKeyboard]}>
          <BaseButton
            testID={modifyOrderTestIds.modifyOrder.footer.button.modify}
            buttonSize="Large"
            text={buttons.modify}
            loading={model.isModifyingOrder}
            isPressed={model.isModifyingOrder}
            disabled={!model.canModify}
            onPress={() => {
              // The keyboard goes before the change is sent, so that it does not stay over the
              // lower part of the screen while the button shows that it is loading.
              dismissKeyboard();
              model.onModifyPress();
            }}
          />
          {/* The keyboard lifts the button, maybe to where a finger is about to tap a field once more. */}
          <TradeShieldView key={room} />
        </View>
      </KeyboardAvoider>
      <CancelOrderModal model={model} />
      {/* The second half of a double tap on the row that led here would press whatever lies below it now. */}
      <TouchShieldView />
    </View>
  );
});

/**
 * `room` cuts off what overflows, which keeps the sheet from covering the header and footer. In a
 * modal the footer's bottom padding is the larger of `spacing[16]` and the safe area: if the
 * spacing is 16, an inset of 34 gives 34 and one of 0 gives 16. `footerOverKeyboard` comes last in
 * the style list and so wins over both while someone types.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  room: { flex: 1, overflow: 'hidden' },
  footer: {
    padding: spacing[16],
    borderTopWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    backgroundColor: colors.surface.primary,
  },
  footerOfModal: { paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom) },
  footerOverKeyboard: { paddingTop: spacing[8], paddingBottom: spacing[8] },
}));
