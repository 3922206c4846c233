/*
 * Picks one of two order sheets by a feature flag, and renders neither until the chart first asks
 * for one. After that the sheet stays mounted and follows the chart's isShowingOrderOptions
 * itself.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import type { OrderOptionsProps } from './useOrderOptionsModalViewModel';

const OrderOptionsModalComponent = loadLater(
  async () => (await import('./OrderOptionsModalComponent')).OrderOptionsModalComponent,
);
const QuickOrderOptionsModal = loadLater(
  async () => (await import('./legacy/QuickOrderOptionsModal')).QuickOrderOptionsModal,
);

/** What the plus of the crosshair opens. It is loaded then, and stays, so that it can slide out. */
export const OrderOptionsComponent = observer((props: OrderOptionsProps) => {
  const { featureFlagsStore } = useStores();
  const isNeeded = useRef(false);
  // Setting a ref causes no further render, and the check below already sees it in this one.
  if (props.chart.isShowingOrderOptions) isNeeded.current = true;
  // A chart without a symbol has no sheet, even after an earlier opening.
  if (!isNeeded.current || !props.chart.symbol) return null;
  return featureFlagsStore.get('CHART_ORDER_OPTIONS_MODAL_MVVM_2026_08').payload ? (
    <OrderOptionsModalComponent {...props} />
  ) : (
    <QuickOrderOptionsModal {...props} />
  );
});
