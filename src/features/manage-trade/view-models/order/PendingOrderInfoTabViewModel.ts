/*
 * Supplies the info tab of a pending order with its texts. Most getters pass on a value already
 * formatted by the order details and fall back to DEFAULT_VALUE while it is missing. The size
 * texts come from the inherited class and follow the lots that this one hands up.
 */
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { OrderDetailsViewModel } from '#/features/trading/view-models/OrderDetailsViewModel';
import { type InfoTabHost, InfoTabViewModel } from '../InfoTabViewModel';
import type { ManagePendingOrderViewModel } from './ManagePendingOrderViewModel';

type Host = InfoTabHost &
  Pick<ManagePendingOrderViewModel, 'lotsValue'> & {
    readonly order: { readonly orderId: number } | undefined;
    readonly orderDetails:
      | Pick<
          OrderDetailsViewModel,
          | 'dailyInterestRate'
          | 'exposureValue'
          | 'interest'
          | 'leverageValue'
          | 'marginValue'
          | 'priceValue'
          | 'totalTradeValue'
        >
      | undefined;
  };

/** The figures of a pending order as it is being edited. */
export class PendingOrderInfoTabViewModel extends InfoTabViewModel<Host> {
  get texts() {
    return this.host.strings.managePendingOrderScreen.infoTab;
  }

  get orderSizeCalculationLabel(): string {
    return this.texts.orderSize.lots;
  }

  get orderID(): string {
    // An id of 0 would still be shown, because only null and undefined give way to the default.
    return String(this.host.order?.orderId ?? DEFAULT_VALUE);
  }

  get marginRequired(): string {
    return this.host.orderDetails?.marginValue ?? DEFAULT_VALUE;
  }

  get leverage(): string {
    return this.host.orderDetails?.leverageValue ?? DEFAULT_VALUE;
  }

  get exposure(): string {
    return this.host.orderDetails?.exposureValue ?? DEFAULT_VALUE;
  }

  get price(): string {
    return this.host.orderDetails?.priceValue ?? DEFAULT_VALUE;
  }

  get tradeSize(): string {
    return this.host.orderDetails?.totalTradeValue ?? DEFAULT_VALUE;
  }

  /** What one night costs or earns, and at which rate. */
  get overnightInterest(): string {
    // The rate brings its own brackets, so '-€1.20' and '(-0.85)' become '-€1.20 (-0.85)'. While
    // the interest is unknown the rate is dropped, or the text would read '-- (--)'.
    const { interest = DEFAULT_VALUE, dailyInterestRate } = this.host.orderDetails ?? {};
    return interest === DEFAULT_VALUE ? interest : `${interest} ${dailyInterestRate}`;
  }

  protected get lots(): number | undefined {
    // Undefined for an emptied field, which is not the same as 0: the quantity then reads '--'
    // instead of '0 lots'.
    return this.host.lotsValue;
  }
}
