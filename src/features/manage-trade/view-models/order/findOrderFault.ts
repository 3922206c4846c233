import { isProtectionFaulty } from '../isProtectionFaulty';
import type { ManagePendingOrderViewModel } from './ManagePendingOrderViewModel';

/** What the user can set of an order, from the top. */
export type OrderSection = 'lots' | 'price' | 'expiry' | 'stopLoss' | 'takeProfit';

export type OrderFault = {
  section: OrderSection;
  /** For a fault that its place does not tell on both screens, or not before the field is left. */
  hint: string | undefined;
};

/** The first thing that keeps an order from being saved as the user has set it. */
export const findOrderFault = (order: ManagePendingOrderViewModel): OrderFault | undefined => {
  const { isSpreadBetAccount, lotsInput, priceInput, stopLoss, strings, takeProfit } = order;
  const texts = strings.tradingScreen.orderEntry.validationErrorMessages;
  const { orderLifetimeInvalid } = strings.portfolioScreen.orders.modifyOrderModal.toast;
  const sections: (OrderFault & { isFaulty: boolean | undefined })[] = [
    {
      section: 'lots',
      isFaulty: !lotsInput?.value || lotsInput.hasError,
      hint:
        lotsInput?.value === undefined && !lotsInput?.hasError
          ? texts[isSpreadBetAccount ? 'missingStake' : 'missingLot']
          : undefined,
    },
    {
      section: 'price',
      isFaulty: !priceInput?.value || priceInput.hasError,
      hint: priceInput?.value === undefined && !priceInput?.hasError ? texts.missingPrice : undefined,
    },
    { section: 'expiry', isFaulty: order.orderLifetimeViewModel?.hasLapsed, hint: orderLifetimeInvalid },
    {
      section: 'stopLoss',
      isFaulty: isProtectionFaulty(stopLoss),
      hint: stopLoss?.isInputHasValue || stopLoss?.errorMessage ? undefined : texts.slMissing,
    },
    {
      section: 'takeProfit',
      isFaulty: isProtectionFaulty(takeProfit),
      hint: takeProfit?.isInputHasValue || takeProfit?.errorMessage ? undefined : texts.tpMissing,
    },
  ];
  return sections.find(({ isFaulty }) => isFaulty);
};
