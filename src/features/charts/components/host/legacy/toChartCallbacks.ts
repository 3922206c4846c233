/*
 * Turns an older screen's props into the callbacks that a chart calls. A message from the page
 * goes through onPageMessage, which splits it into the dragged line, a moved price and a removed
 * line, the last of which counts only in order entry. The crosshair plus sets the order's price in
 * order entry and calls the screen's own handler elsewhere.
 */
import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import { getOrderTypePrice } from '#/features/trading/logic/orderType';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { formatPrice } from '../../../logic/formatPrice';
import type { ChartSettingsStore } from '../../../stores/ChartSettingsStore';
import type { ChartCallbacks } from '../../../view-models/ChartCallbacks';
import type { ChartViewModel } from '../../../view-models/ChartViewModel';
import type { ChartPropsLegacy } from './ChartPropsLegacy';

type Stores = {
  chartSettingsStore: Pick<ChartSettingsStore, 'disableCrosshair'>;
  featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

const DRAG_LINES = { price: 'price', stopLoss: 'sl', takeProfit: 'tp' } as const;

/** Lets an older screen hear a chart in the way that it knows. */
export const toChartCallbacks = (props: ChartPropsLegacy, stores: Stores): ChartCallbacks => {
  const { parentComponent, updateOrder, setActiveDragLine, showCrosshairPlus = true } = props;
  const isOrderEntry = parentComponent === 'orderEntry';

  // The flag is read on each call, so a change of it counts without new callbacks; while its
  // payload is falsy the price goes nowhere.
  const onPriceChange = (price: number | undefined) => {
    const { payload } = stores.featureFlagsStore.get('MANAGE_PENDING_ORDER_MVVM_2026_06');
    if (payload) props.onPriceChange?.(price);
  };

  const onPriceMove = (price: number, { chartOrder, tfcVM }: ChartViewModel) =>
    updateOrder?.(tfcVM.parentFlags.isModifyOrder ? getOrderTypePrice(price, chartOrder?.type) : { price });

  const onPriceRemove = ({ chartOrder, priceLineType, tfcVM }: ChartViewModel) => {
    updateOrder?.({ price: undefined });
    onPriceChange(undefined);
    if (chartOrder) tfcVM.logOrderPriceLineCTAClickEvent(priceLineType, chartOrder, 'Bin');
  };

  const onPageMessage = (message: MessageFromPage, chart: ChartViewModel) => {
    const { draggedLine, priceLineMoved, mainPriceLineRemoved } = message;
    // Undefined means that the message says nothing of dragging, while another falsy value ends
    // the drag; 'stopLoss' becomes 'sl'.
    if (draggedLine !== undefined) setActiveDragLine?.(draggedLine ? DRAG_LINES[draggedLine] : undefined);
    const price = Number(formatPrice(priceLineMoved?.price, chart.symbolInfo?.digits));
    // NaN and 0 both stop here, so neither reaches the order.
    if (price) onPriceMove(price, chart);
    if (mainPriceLineRemoved && isOrderEntry) onPriceRemove(chart);
  };

  const takeCrosshairPrice: ChartCallbacks['onCrosshairPlusClick'] = ({ crosshairPrice }) => {
    updateOrder?.({ price: crosshairPrice });
    stores.chartSettingsStore.disableCrosshair();
  };
  const onCrosshairPlusClick = isOrderEntry ? updateOrder && takeCrosshairPrice : props.onCrosshairPlusClick;

  // The spread comes first, so that the callbacks below replace the screen's own of the same name.
  return {
    ...props,
    onPriceChange,
    onCrosshairPlusClick: showCrosshairPlus ? onCrosshairPlusClick : undefined,
    onPageMessage,
  };
};
