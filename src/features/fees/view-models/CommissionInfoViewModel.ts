import type Decimal from 'decimal.js';
import { computed, makeObservable } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { Exact } from '#/features/trading/logic/Exact';
import { ProtoOrvoCommissionType } from '#/protocol/generated/enums';
import type { ProtoOrvoCommission, ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { formatCost } from '../logic/formatCost';

type Dependencies = {
  symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  activeTradingAccountStore: { activeAccount: { currency?: string } | undefined };
  numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
};

export type CommissionTrade = {
  /** From the commission's currency to that of the account; nothing while it is not known. */
  commissionConversionRate: number | undefined;
  /** From the quote currency to that of the account. */
  quoteConversionRate: number | undefined;
  /** Lots × lot size × price, in the quote currency. */
  tradeSizeValue: number;
  lots: number;
  isMasking?: boolean;
};

/** How many times a trade pays the rule's value; nothing for a rule that the app does not know. */
const countCharges = (
  type: ProtoOrvoCommissionType,
  { tradeSizeValue, lots }: CommissionTrade,
  lotSize: number,
): Decimal | undefined => {
  switch (type) {
    case ProtoOrvoCommissionType.COMMISSION_TYPE_UNSPECIFIED:
      return new Exact(0);
    case ProtoOrvoCommissionType.COMMISSION_TYPE_FLAT_FEE:
      return new Exact(1);
    case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_NOTIONAL:
      return new Exact(lots).times(lotSize);
    case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_TRADE:
    case ProtoOrvoCommissionType.COMMISSION_TYPE_PERCENT_OF_VOLUME:
      return new Exact(tradeSizeValue);
    case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_CONTRACT:
    case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_CURRENCY:
      return new Exact(lots);
    default:
      return undefined;
  }
};

/** The commission of a trade in one instrument. Only the instrument's first rule counts. */
export class CommissionInfoViewModel {
  readonly symbolName: string;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies, { symbolName }: { symbolName: string }) {
    this.stores = stores;
    this.symbolName = symbolName;
    makeObservable(this, { commissions: computed, commissionCurrency: computed, currency: computed });
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get commissions(): ProtoOrvoCommission[] | undefined {
    return this.symbol?.commissions;
  }

  get commissionCurrency(): string {
    return this.commissions?.[0]?.currency ?? '';
  }

  get currency(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.currency ?? this.commissionCurrency;
  }

  /** As a cost, so negative. Nothing where the instrument has no commission. */
  readonly totalCommission = (trade: CommissionTrade): string | undefined => {
    const { symbol } = this;
    const rule = symbol?.commissions[0];
    if (!rule) return undefined;
    const rate = rule.currency ? trade.commissionConversionRate : trade.quoteConversionRate;
    const cost = countCharges(rule.type, trade, symbol.lotSize)?.times(rule.value);
    const amount = cost?.isZero() ? cost : rate ? cost?.times(rate).negated() : undefined;
    return formatCost(
      this.stores.numericFormatterStore.formatCurrency,
      amount,
      this.currency,
      trade.isMasking,
    );
  };
}
