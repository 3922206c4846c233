import { ANALYTICS_ORDER_SIDE_MAP } from '#/features/trading/logic/analyticsLabels';
import { getOrderType } from '#/features/trading/logic/orderType';
import type { EditableOrder } from './EditableOrder';

export type TrackedOrder = EditableOrder<
  'analyticsStore' | 'entryPrice' | 'lotsInput' | 'side' | 'strings' | 'symbolName'
>;

/**
 * Reports the size that the user has settled on, also one that the account has no margin for. The ticket of a new
 * order does that by itself.
 */
export const trackLotEntry = (model: TrackedOrder): void => {
  const { lotsInput, strings } = model;
  if (!('shownOrder' in model) || !lotsInput?.value) return;
  if (![undefined, strings.orderEntryScreen.lots.error.lowMargin].includes(lotsInput.errorMessage)) return;
  model.analyticsStore.track('Lot Size Entered', {
    location: 'Order Modification Modal',
    symbol: model.symbolName,
    order_side: ANALYTICS_ORDER_SIDE_MAP[model.side],
    order_type: getOrderType(model.shownOrder?.type),
    lots: lotsInput.displayValue,
    ...(model.entryPrice !== undefined && { price: model.entryPrice }),
  });
};
