/*
 * Routes one message from the chart page to the trading view model and, for a confirmed cancel or
 * close, to the chart's callbacks. The branches are independent, so a message with several parts
 * has them handled in the order written here.
 */
import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import { formatPrice } from '../logic/formatPrice';
import type { ChartViewModel, ChartViewModelDependencies } from './ChartViewModel';

type Stores = Pick<ChartViewModelDependencies, 'chartSettingsStore' | 'numericFormatterStore'>;

/** Hands on what the user has done to the crosshair and to the lines. Other messages change nothing. */
export const dispatchTradingMessage = (
  message: MessageFromPage,
  chart: ChartViewModel,
  stores: Stores,
): void => {
  const { tfcVM, chartOrder, priceLineType } = chart;
  const digits = chart.symbolInfo?.digits;

  const crosshair = message.crosshairToggled ?? message.crosshairDisabled;
  if (crosshair) tfcVM.onReceiveCrosshairData(crosshair);
  if (message.crosshairPriceUpdated) {
    const price = Number(formatPrice(message.crosshairPriceUpdated.price, digits));
    // A price that the store already holds is dropped, so a repeated message causes no further
    // write.
    if (price !== stores.chartSettingsStore.crosshair.price) tfcVM.onReceiveCrosshairData({ price });
  }
  if (message.crosshairPlusIconClicked) tfcVM.onCrosshairPlusIconPress(message.crosshairPlusIconClicked);

  for (const [line, value] of Object.entries(message.priceLineMoved ?? {})) {
    // Formatted for the user's language, since the handlers below expect such text;
    // `onPriceChange` turns it back into a number.
    const price = formatPrice(value, digits, stores.numericFormatterStore.formatNumber);
    if (!price) continue;
    if (line === 'price') tfcVM.onPriceChange(price);
    if (line === 'stopLoss') tfcVM.onStopLossChange(price);
    if (line === 'takeProfit') tfcVM.onTakeProfitChange(price);
  }

  // Switching a protection on is logged as a click on the main line, labelled 'SL' or 'TP'.
  // Switching it off is logged on the protection's own line, labelled 'Bin'.
  const logSwitch = (kind: 'SL' | 'TP', isOn: boolean) =>
    tfcVM.logOrderPriceLineCTAClickEvent(isOn ? priceLineType : kind, chartOrder, isOn ? kind : 'Bin');
  if (message.stopLossPriceLineToggled) {
    tfcVM.onToggleStopLoss(message.stopLossPriceLineToggled.isOn);
    logSwitch('SL', message.stopLossPriceLineToggled.isOn);
  }
  if (message.takeProfitPriceLineToggled) {
    tfcVM.onToggleTakeProfit(message.takeProfitPriceLineToggled.isOn);
    logSwitch('TP', message.takeProfitPriceLineToggled.isOn);
  }

  if (message.mainPriceLineConfirmCancel) {
    tfcVM.logOrderPriceLineCTAClickEvent(priceLineType, chartOrder, 'Bin');
    if (tfcVM.parentFlags.isModifyOrder) chart.callbacks.onConfirmCancelOrder?.();
    if (tfcVM.parentFlags.isModifyPosition) chart.callbacks.onConfirmClosePosition?.();
  }
};
