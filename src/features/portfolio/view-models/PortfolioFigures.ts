/*
 * Turns the pushed amounts into texts and a profit or loss state. A public method looks an amount
 * up in the stores, decides whether a missing one means zero or unknown, and hands a known one to
 * the private formatting methods. Those read the mask setting and the account's currency, so a
 * change of either reaches the results. No amounts are stored here: the stores stay the only
 * source.
 */
import { computed, makeObservable } from 'mobx';
import { Exact } from '#/features/trading/logic/Exact';
import { getProfitLossState, type ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { calculateHedgedMargin } from '#/features/trading/logic/hedgedMargin';
import type { ProtoOrvoPosition } from '#/protocol/generated/orders';
import { computedByKey } from '#/state/computedByKey';
import { areEqualShallow, arrayElementComparator } from '#/state/equality';
import type { PortfolioDependencies } from './PortfolioDependencies';

/**
 * value and status go by the mask setting, so a reader that needs the true sign takes the raw
 * pair.
 */
export type ProfitLossSummary = {
  readonly value: string;
  readonly status: ProfitLossState;
  /** The same two, never masked. */
  readonly rawValue: string;
  readonly rawStatus: ProfitLossState;
};

/**
 * Stands for a missing sum or margin. The text of a single position's profit uses one dash
 * instead.
 */
const DASHES = '--';

/**
 * The raw fields hold dashes as well, so rawValue is text to show and cannot be counted on to
 * parse as a number.
 */
const UNKNOWN: ProfitLossSummary = {
  value: DASHES,
  status: 'neutral',
  rawValue: DASHES,
  rawStatus: 'neutral',
};

/** Profit and margin of a position, of an instrument and of the account. The connector pushes them all. */
export class PortfolioFigures {
  private readonly stores: PortfolioDependencies;

  constructor(stores: PortfolioDependencies) {
    this.stores = stores;
    // filter builds a new array and summarise a new object on each run. Under MobX's default
    // comparison by identity each run would count as a change and wake the observers, so both
    // getters name a comparer of their own.
    makeObservable(this, {
      accountCurrency: computed,
      closedMarketPositions: computed({ equals: arrayElementComparator }),
      totalProfitLoss: computed({ equals: areEqualShallow }),
    });
  }

  get accountCurrency(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.currency ?? '';
  }

  /**
   * Closed is decided by symbol, so the positions of one instrument are all in this list or all
   * out of it.
   */
  get closedMarketPositions(): readonly ProtoOrvoPosition[] {
    const { portfolioStore, symbolListStore } = this.stores;
    return portfolioStore.positions.filter(({ symbol }) => symbolListStore.isMarketClosed(symbol));
  }

  /** What closing everything would realise now, so without the positions in closed markets. */
  get totalProfitLoss(): ProfitLossSummary {
    const { unrealizedPl } = this.stores.accountSummaryViewModel;
    // Without the account's total there is nothing to subtract from. The result is dashes or 0,
    // depending on whether positions are held.
    if (unrealizedPl === undefined) return this.summariseMissing(this.stores.portfolioStore.positions);
    // A closed-market position whose profit is not known yet takes nothing off the total. With a
    // total of 120.5 and two such positions, one at 20.25 and one unknown, the result is 120.5 -
    // 20.25 - 0 = 100.25.
    const locked = this.closedMarketPositions.map(
      ({ positionId }) => this.getPositionProfitValue(positionId) ?? 0,
    );
    return this.summarise(new Exact(unrealizedPl).minus(Exact.sum(0, ...locked)).toNumber());
  }

  /**
   * Undefined means not known yet and is passed on. Each caller settles it: the text becomes a
   * dash, the state neutral, and a sum takes 0.
   */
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

  /**
   * Unknown and zero look the same here, which suits sums and sorting. Text for the user goes
   * through getSymbolProfitLoss, which tells them apart.
   */
  readonly getSymbolProfitValue = (symbol: string): number =>
    this.stores.accountMetricsStore.getSymbolProfit(symbol) ?? 0;

  /**
   * getSymbolProfitLoss is a field that is initialised further down. It is reached through this
   * inside the callback, since passing it directly at this point would pass undefined.
   */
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
    // A position of the same symbol is already in that symbol's profit, and adding it would count
    // it twice. One that is no longer held drops out too. The second call has no positionId, so it
    // ends at the first line.
    if (!position || position.symbol === symbol) return this.getProfitLoss({ symbol });
    const profit = this.getPositionProfitValue(positionId);
    if (!symbol) return profit === undefined ? UNKNOWN : this.summarise(profit);
    // Here the position belongs to another symbol, so the two do not overlap and simply add up: 12
    // for the position and -5 for the symbol give 7. An unknown part counts as 0.
    return this.summarise(Exact.sum(profit ?? 0, this.getSymbolProfitValue(symbol)).toNumber());
  };

  readonly getProfitLossLabel = (state: ProfitLossState): string => {
    const { closeModals, overview } = this.stores.localeStore.strings.portfolioScreen;
    if (state === 'neutral') return overview.portfolioSummaryCard.labels.pl;
    return state === 'positive' ? closeModals.labels.profit : closeModals.labels.loss;
  };

  readonly getMargin = computedByKey((symbol: string): string => {
    const { accountSummaryViewModel, numericFormatterStore, symbolListStore } = this.stores;
    const margins = accountSummaryViewModel
      .filteredPositions(symbol)
      .map(({ positionId }) => accountSummaryViewModel.getPositionMarginValue(positionId));
    // One known margin is enough to go on. The length is checked because every() is true of an
    // empty list, and an instrument without positions would show dashes.
    if (margins.length > 0 && margins.every((margin) => margin === undefined)) return DASHES;
    const { longMargin, shortMargin } = accountSummaryViewModel.getSymbolLongShortMargin(symbol);
    const instrument = symbolListStore.get(symbol);
    // The multiplier comes from the instrument, so without one the margin is 0.
    const margin = instrument
      ? calculateHedgedMargin(shortMargin, longMargin, instrument.hedgedMarginMultiplier)
      : 0;
    return numericFormatterStore.formatCurrency({
      value: String(margin),
      currencyCode: this.accountCurrency,
    });
  });

  private readonly getSymbolProfitLoss = computedByKey((symbol: string) => {
    const { accountMetricsStore, accountSummaryViewModel } = this.stores;
    const profit = accountMetricsStore.getSymbolProfit(symbol);
    return profit === undefined
      ? this.summariseMissing(accountSummaryViewModel.filteredPositions(symbol))
      : this.summarise(profit);
  });

  private get isMasked(): boolean {
    return this.stores.portfolioSettingsStore.isMasked;
  }

  /** Positions may come before their figures. A sum that is missing is 0 only where nothing is held. */
  private summariseMissing(positions: readonly ProtoOrvoPosition[]): ProfitLossSummary {
    const { shouldDashMissingMetrics } = this.stores.accountSummaryViewModel;
    // With one position held and its sum missing the answer is dashes. With none held it is a
    // formatted 0, unless the account summary asks for dashes.
    return positions.length > 0 || shouldDashMissingMetrics ? UNKNOWN : this.summarise(0);
  }

  private summarise(amount: number): ProfitLossSummary {
    // The unmasked text is needed in either case, so it is reused as the value when nothing is
    // masked.
    const rawValue = this.formatProfit(amount, false);
    return {
      value: this.isMasked ? this.formatProfit(amount, true) : rawValue,
      status: getProfitLossState(amount, this.isMasked),
      rawValue,
      rawStatus: getProfitLossState(amount, false),
    };
  }

  /**
   * isMasking is a parameter and not read from the settings here, because summarise needs the same
   * amount both ways.
   */
  private formatProfit(profit: number, isMasking: boolean): string {
    return this.stores.numericFormatterStore.formatCurrency({
      value: String(profit),
      currencyCode: this.accountCurrency,
      shouldShowPositiveSign: true,
      isMasking,
    });
  }
}
