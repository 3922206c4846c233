import { computed, makeObservable } from 'mobx';
import { Exact } from '#/features/trading/logic/Exact';
import { getProfitLossState, type ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { calculateHedgedMargin } from '#/features/trading/logic/hedgedMargin';
import type { ProtoOrvoPosition } from '#/protocol/generated/orders';
import { computedByKey } from '#/state/computedByKey';
import { areEqualShallow, arrayElementComparator } from '#/state/equality';
import type { PortfolioDependencies } from './PortfolioDependencies';

export type ProfitLossSummary = {
  readonly value: string;
  readonly status: ProfitLossState;
  /** The same two, never masked. */
  readonly rawValue: string;
  readonly rawStatus: ProfitLossState;
};

const UNKNOWN: ProfitLossSummary = { value: '--', status: 'neutral', rawValue: '--', rawStatus: 'neutral' };

/** Profit and margin of a position, of an instrument and of the account. The connector pushes them all. */
export class PortfolioFigures {
  private readonly stores: PortfolioDependencies;

  constructor(stores: PortfolioDependencies) {
    this.stores = stores;
    makeObservable(this, {
      accountCurrency: computed,
      closedMarketPositions: computed({ equals: arrayElementComparator }),
      totalProfitLoss: computed({ equals: areEqualShallow }),
    });
  }

  get accountCurrency(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.currency ?? '';
  }

  get closedMarketPositions(): readonly ProtoOrvoPosition[] {
    const { portfolioStore, symbolListStore } = this.stores;
    return portfolioStore.positions.filter(({ symbol }) => symbolListStore.isMarketClosed(symbol));
  }

  /** What closing everything would realise now, so without the positions in closed markets. */
  get totalProfitLoss(): ProfitLossSummary {
    const { unrealizedPl } = this.stores.accountSummaryViewModel;
    if (unrealizedPl === undefined) return this.summarise(undefined);
    const locked = this.closedMarketPositions.map(
      ({ positionId }) => this.getPositionProfitValue(positionId) ?? 0,
    );
    return this.summarise(new Exact(unrealizedPl).minus(Exact.sum(0, ...locked)).toNumber());
  }

  readonly getPositionProfitValue = (positionId: string): number | undefined =>
    this.stores.accountSummaryViewModel.getPositionProfitValue(positionId);

  readonly getPositionProfitStr = (positionId: string): string => {
    const profit = this.getPositionProfitValue(positionId);
    return profit === undefined ? '-' : this.formatProfit(profit, this.isMasked);
  };

  /** A profit that is not known is no gain. */
  readonly getPositionProfitState = (positionId: string): ProfitLossState => {
    const profit = this.getPositionProfitValue(positionId);
    return profit === undefined ? 'neutral' : getProfitLossState(profit, this.isMasked);
  };

  readonly getSymbolProfitValue = (symbol: string): number =>
    this.stores.accountMetricsStore.getSymbolProfit(symbol) ?? 0;

  readonly getSymbolProfitStr = computedByKey((symbol: string) => this.getSymbolProfitLoss(symbol).value);

  readonly getSymbolProfitState = computedByKey((symbol: string) => this.getSymbolProfitLoss(symbol).status);

  /** Of the positions that match either key. */
  readonly getProfitLoss = ({
    symbol,
    positionId,
  }: {
    symbol?: string;
    positionId?: string;
  }): ProfitLossSummary => {
    if (!positionId) return symbol ? this.getSymbolProfitLoss(symbol) : this.summarise(0);
    const position = this.stores.portfolioStore.positions.find((held) => held.positionId === positionId);
    if (!position || position.symbol === symbol) return this.getProfitLoss({ symbol });
    const profit = this.getPositionProfitValue(positionId);
    if (!symbol) return this.summarise(profit);
    return this.summarise(Exact.sum(profit ?? 0, this.getSymbolProfitValue(symbol)).toNumber());
  };

  readonly getProfitLossLabel = (state: ProfitLossState): string => {
    const { closeModals, overview } = this.stores.localeStore.strings.portfolioScreen;
    if (state === 'neutral') return overview.portfolioSummaryCard.labels.pl;
    return state === 'positive' ? closeModals.labels.profit : closeModals.labels.loss;
  };

  readonly getMargin = computedByKey((symbol: string): string => {
    const { accountSummaryViewModel, numericFormatterStore, symbolListStore } = this.stores;
    const { longMargin, shortMargin } = accountSummaryViewModel.getSymbolLongShortMargin(symbol);
    const instrument = symbolListStore.get(symbol);
    const margin = instrument
      ? calculateHedgedMargin(shortMargin, longMargin, instrument.hedgedMarginMultiplier)
      : 0;
    return numericFormatterStore.formatCurrency({
      value: String(margin),
      currencyCode: this.accountCurrency,
      isMasking: this.isMasked,
    });
  });

  private readonly getSymbolProfitLoss = computedByKey((symbol: string) =>
    this.summarise(this.stores.accountMetricsStore.getSymbolProfit(symbol)),
  );

  private get isMasked(): boolean {
    return this.stores.portfolioSettingsStore.isMasked;
  }

  /** A missing sum reads as the account's other figures do: dashes once the feed has failed, and 0 until then. */
  private summarise(profit: number | undefined): ProfitLossSummary {
    if (profit === undefined && this.stores.accountSummaryViewModel.shouldDashMissingMetrics) return UNKNOWN;
    const amount = profit ?? 0;
    const rawValue = this.formatProfit(amount, false);
    return {
      value: this.isMasked ? this.formatProfit(amount, true) : rawValue,
      status: getProfitLossState(amount, this.isMasked),
      rawValue,
      rawStatus: getProfitLossState(amount, false),
    };
  }

  private formatProfit(profit: number, isMasking: boolean): string {
    return this.stores.numericFormatterStore.formatCurrency({
      value: String(profit),
      currencyCode: this.accountCurrency,
      shouldShowPositiveSign: true,
      isMasking,
    });
  }
}
