import { actionBound, computed, makeObservable, observable, observableRef, when } from 'mobx';
import type { ConfirmationModalType, SelectedTradeRow } from '../logic/ConfirmationSheetProps';
import type { PortfolioDependencies } from './PortfolioDependencies';
import type { TradeBatches } from './TradeBatches';

/** One asking of the user: what, about which trade, and on which screen. */
type TradeQuestion = {
  readonly type: ConfirmationModalType;
  readonly row: SelectedTradeRow | undefined;
  readonly screenKey: string | undefined;
};

/** How long a finger takes to learn that what it aims at has gone. */
const REACTION_MS = 1_000;

type Dependencies = Pick<PortfolioDependencies, 'navigationStore' | 'portfolioStore' | 'symbolListStore'>;

/**
 * The one confirmation sheet of the account. It ends when its screen leaves the front, so it can never come up on
 * another one, or later, under a finger that meant something else.
 */
export class TradeConfirmation {
  /** Outlives its sheet, which still shows it while it slides out. */
  private last: TradeQuestion | undefined = undefined;
  private isAsking = false;
  private lostAt = Number.NEGATIVE_INFINITY;
  private stopWatching: (() => void) | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly batches: TradeBatches;

  constructor(stores: Dependencies, batches: TradeBatches) {
    this.stores = stores;
    this.batches = batches;
    makeObservable<this, 'last' | 'isAsking'>(this, {
      last: observableRef,
      isAsking: observable,
      question: computed,
      isModalShowing: computed,
      onConfirmationModalShow: actionBound,
      onConfirmationModalClose: actionBound,
    });
  }

  /** The one that is open. */
  get question(): TradeQuestion | undefined {
    const { isAsking, last } = this;
    if (!isAsking || !last || last.screenKey !== this.screenKey) return undefined;
    return this.batches.isBusy || this.hasSubject(last) ? last : undefined;
  }

  /** Of the sheet that is open, or was last. */
  get selectedRow(): SelectedTradeRow | undefined {
    return this.last?.row;
  }

  get confirmationModalType(): ConfirmationModalType | undefined {
    return this.question?.type;
  }

  get isModalShowing(): boolean {
    return this.question !== undefined;
  }

  /** Opens a sheet on the screen in front, unless a batch is running. */
  onConfirmationModalShow(type: ConfirmationModalType, row?: SelectedTradeRow): void {
    // The button that asks about all trades lies right under the confirming one of a sheet.
    if (this.batches.isBusy || performance.now() - this.lostAt < REACTION_MS) return;
    this.stopWatching?.();
    this.last = { type, row, screenKey: this.screenKey };
    this.isAsking = true;
    this.stopWatching = when(
      () => !this.question,
      () => {
        // Its trades have gone under the user's eyes, by a stop loss or a stop-out.
        if (this.last?.screenKey === this.screenKey) this.lostAt = performance.now();
        this.onConfirmationModalClose();
      },
    );
  }

  onConfirmationModalClose(): void {
    this.stopWatching?.();
    this.isAsking = false;
  }

  readonly onClosePositionModalDismissPress = (): void => {
    if (!this.batches.isLoadingPositionsClosure) this.onConfirmationModalClose();
  };

  readonly onCancelOrderModalDismissPress = (): void => {
    if (!this.batches.isLoadingOrdersCancellation) this.onConfirmationModalClose();
  };

  /** Whether the question is still open, and nobody has answered it. */
  canConfirm(question: TradeQuestion | undefined): boolean {
    return question !== undefined && question === this.question && this.batches.canSend;
  }

  private get screenKey(): string | undefined {
    return this.stores.navigationStore.currentVisit?.key;
  }

  private hasSubject({ type, row }: TradeQuestion): boolean {
    // An order that has gone may have been filled, and a sheet that left would look as if it had been cancelled.
    if (type === 'cancelOrder') return true;
    const { portfolioStore, symbolListStore } = this.stores;
    const { orders, positions } = portfolioStore;
    // It leaves those in closed markets alone.
    if (type === 'closeAllPositions')
      return positions.some(({ symbol }) => !symbolListStore.isMarketClosed(symbol));
    if (type === 'closePosition') return positions.some(({ positionId }) => positionId === row?.positionId);
    const trades = type === 'closeGroupPosition' ? positions : orders;
    return trades.some(({ symbol }) => !row?.symbol || symbol === row.symbol);
  }
}
