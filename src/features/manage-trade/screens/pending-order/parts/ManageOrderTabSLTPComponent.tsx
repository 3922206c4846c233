/*
 * Hands the order's stop loss and take profit to the shared protections form and wraps each of its
 * sections, so that a faulty one scrolls into sight like the size and the price do.
 */
import { observer } from 'mobx-react-lite';
import { ProtectionsComponent } from '#/features/order-entry/components/protection/ProtectionsComponent';
import type { ManageOrderTabProps } from './ManageOrderTabComponent';
import { OrderSectionComponent } from './OrderSectionComponent';

/** Where the position is to close by itself once the order has opened it. */
export const ManageOrderTabSLTPComponent = observer((props: ManageOrderTabProps) => {
  const { containerHeight, model, scrollRef } = props;
  const { stopLoss, takeProfit } = model;
  // Both are needed: with one missing, nothing is drawn.
  if (!stopLoss || !takeProfit) return null;
  return (
    <ProtectionsComponent
      stopLoss={stopLoss}
      takeProfit={takeProfit}
      ratio={model}
      scrollRef={scrollRef}
      containerHeight={containerHeight}
      renderSection={(section, children) => (
        <OrderSectionComponent {...props} section={section}>
          {children}
        </OrderSectionComponent>
      )}
    />
  );
});
