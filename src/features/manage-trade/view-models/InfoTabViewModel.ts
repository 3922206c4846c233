import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

/** The figures with a sheet that explains them. */
export type InfoTabTooltipType = 'UsedMargin' | 'OrderSize' | 'Exposure' | 'OvernightInterest' | 'Fees';

export type InfoTabDependencies = {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToTaxAndFeesModal'>;
};

/** The screen of the trade. */
export type InfoTabHost = {
  readonly symbol: Pick<ProtoOrvoSymbol, 'lotSize' | 'minOrderSizeIncrement'> | undefined;
  readonly accountCurrency: string | undefined;
  readonly isSpreadBetAccount: boolean;
  readonly isRTL: boolean;
  readonly strings: StringTable;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'formatTradeSize'
  >;
};

type InfoTabTexts = StringTable['managePositionScreen' | 'managePendingOrderScreen']['infoTab'];

/** What a trade comes to, each figure ready to be shown, and which of them is being explained. */
export abstract class InfoTabViewModel<
  Host extends InfoTabHost = InfoTabHost,
  Stores extends InfoTabDependencies = InfoTabDependencies,
> {
  tooltipType: InfoTabTooltipType | undefined = undefined;

  protected readonly stores: Stores;
  protected readonly host: Host;

  constructor(stores: Stores, host: Host) {
    this.stores = stores;
    this.host = host;
    // The instrument is found through the trade, which changes with each of its profits.
    makeObservable(this, {
      tooltipType: observable,
      lotSize: computed,
      orderSize: computed,
      orderSizeInfo: computed,
      onOpenTooltip: actionBound,
      onCloseTooltip: actionBound,
    });
  }

  abstract get texts(): InfoTabTexts;
  /** Names the sum that gives the order's size. */
  abstract get orderSizeCalculationLabel(): string;
  abstract get leverage(): string;
  /** In the account's currency. */
  abstract get exposure(): string;
  abstract get price(): string;
  /** In the quote currency. */
  abstract get tradeSize(): string;
  abstract get overnightInterest(): string;

  /** Or the stake of a spread bet. */
  protected abstract get lots(): number | undefined;

  get isSpreadBetAccount(): boolean {
    return this.host.isSpreadBetAccount;
  }

  /** In units. */
  get orderSize(): string {
    const { isSpreadBetAccount, lots } = this;
    const { lotSize, minOrderSizeIncrement } = this.host.symbol ?? {};
    if (!lots) return DEFAULT_VALUE;
    if (isSpreadBetAccount) return this.toLine(this.texts.orderSize.sbOrderSize(this.writeSize(lots)));
    if (!lotSize) return DEFAULT_VALUE;
    const units = Exact.mul(lots, lotSize);
    const digits = Math.max(getDecimalPlacesFromIncrement(minOrderSizeIncrement), units.decimalPlaces());
    return this.host.numericFormatterStore.formatTradeSize(units.toFixed(), digits);
  }

  /** One lot in units. */
  get orderSizeInfo(): string {
    const { lot, units } = this.texts.orderSize;
    return this.host.symbol?.lotSize ? this.toLine(`1 ${lot} = ${this.lotSize} ${units}`) : DEFAULT_VALUE;
  }

  /** How the order's size comes about. A stake needs no sum. */
  get points(): string {
    const { isSpreadBetAccount, lots, orderSize } = this;
    if (isSpreadBetAccount || !lots || orderSize === DEFAULT_VALUE) return DEFAULT_VALUE;
    return this.toLine(`${orderSize} (${this.lotSize}*${this.writeSize(lots)})`);
  }

  get quantity(): string {
    const { isSpreadBetAccount, lots: count } = this;
    if (count === undefined) return DEFAULT_VALUE;
    const { lots, points } = this.texts.exposure;
    return this.toLine((isSpreadBetAccount ? points : lots)({ count, formatted: this.writeSize(count) }));
  }

  get lotSize(): string {
    const lotSize = this.host.symbol?.lotSize;
    return lotSize ? this.write(lotSize) : DEFAULT_VALUE;
  }

  get accountCurrencyLabel(): string {
    const { accountCurrency } = this.host;
    return accountCurrency ? this.texts.exposure.accountCurrency(accountCurrency) : DEFAULT_VALUE;
  }

  onOpenTooltip(type: InfoTabTooltipType): void {
    this.tooltipType = type;
  }

  onCloseTooltip(): void {
    this.tooltipType = undefined;
  }

  /** Opens the page about commissions and fees. */
  readonly onLearnMorePress = (url: string): void => {
    this.onCloseTooltip();
    this.stores.appNavigationStore.navigateToTaxAndFeesModal(url);
  };

  /** With all of its decimals. */
  protected write(value: number): string {
    return this.host.numericFormatterStore.formatNumber({ value: String(value) });
  }

  private writeSize(lots: number): string {
    return this.host.numericFormatterStore.formatTradeSize(lots);
  }

  /** Figures stand in lines that run from left to right, where Arabic words would begin at the wrong end. */
  protected toLine(text: string): string {
    return this.host.isRTL ? changeTextDirection(text, 'rtl') : text;
  }
}
