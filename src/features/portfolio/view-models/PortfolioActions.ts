/*
 * Carries out what the user has confirmed. Each handler picks its trades from the portfolio's
 * lists at the moment of the call, puts together the failure texts and gives both to the
 * portfolio's batches. Nothing is remembered between calls.
 */
import { trackClick } from '../logic/trackQuietly';
import type { PortfolioDependencies } from './PortfolioDependencies';
import type { PortfolioViewModel } from './PortfolioViewModel';

/**
 * The lots and the symbol serve only the failure's title; the position is found by its id.
 */
type PositionPress = { positionId: string; lots: string; symbol: string };

/**
 * Which trades each of the six confirmations means, and what its failure says. Each action ends with its batch, and
 * never rejects.
 */
export class PortfolioActions {
  private readonly stores: Pick<PortfolioDependencies, 'analyticsStore'>;
  private readonly portfolio: PortfolioViewModel;

  constructor(stores: PortfolioActions['stores'], portfolio: PortfolioViewModel) {
    this.stores = stores;
    this.portfolio = portfolio;
  }

  /**
   * An order that is no longer held leaves nothing to cancel, so the failure is shown at once,
   * without the advice to contact support. Both paths use the order's id, as text, for the
   * message.
   */
  readonly onCloseOrderPress = async (orderId: number): Promise<void> => {
    const order = this.portfolio.orders.find((held) => held.orderId === orderId);
    const title = this.texts.orders.toast.cancelPendingOrderFailed;
    const id = String(orderId);
    if (order) await this.batches.cancel([order], { id, title, description: this.contactSupport });
    else this.batches.showFailure({ id, title });
  };

  readonly onCancelConsolidatedOrdersPress = (symbol: string): Promise<void> => {
    // The title is joined from translated pieces, so the symbol stands between them in every
    // language.
    const { failedToCancelAll, orders } = this.texts.orders.toast;
    // Not by the lists' filter, to which an empty name means every instrument.
    return this.batches.cancel(
      this.portfolio.orders.filter((order) => order.symbol === symbol),
      {
        title: `${failedToCancelAll} ${symbol} ${orders}`,
        description: this.contactSupport,
        autoHide: false,
      },
    );
  };

  /**
   * Tracked under the sheet's location, which sets this confirmation apart from the press that
   * opened the sheet.
   */
  readonly onCancelAllOrdersPress = async (): Promise<void> => {
    trackClick(this.stores.analyticsStore, 'Cancel all orders', 'Portfolio - Cancel Orders Collection Sheet');
    await this.batches.cancel(this.portfolio.orders, {
      title: this.texts.orders.toast.cancelledAllPendingOrdersFailed,
      description: this.contactSupport,
    });
  };

  /**
   * The filter gives the list that the batch takes, empty if the id is no longer held. The title
   * can still name the trade, as its lots and symbol come from the press.
   */
  readonly onClosePositionPress = ({ positionId, lots, symbol }: PositionPress): Promise<void> => {
    const { errorTitle, errorDescription } = this.texts.positions.closePosition.toast;
    return this.batches.close(
      this.portfolio.positions.filter((position) => position.positionId === positionId),
      {
        id: positionId,
        title: `${errorTitle} ${lots} ${symbol}`,
        description: errorDescription,
        autoHide: false,
      },
    );
  };

  readonly onCloseConsolidatedPositionsPress = (symbol: string): Promise<void> => {
    const { failedToCloseAll, positions } = this.texts.positions.toast;
    return this.batches.close(
      this.portfolio.positions.filter((position) => position.symbol === symbol),
      {
        title: `${failedToCloseAll} ${symbol} ${positions}`,
        description: this.contactSupport,
        autoHide: false,
      },
    );
  };

  /**
   * Takes openMarketPositions and not all positions, which is why the text changes when only some
   * markets are open. That text is settled and tracked before the batch starts, since closing may
   * change it.
   */
  readonly onCloseAllPositionsPress = async (): Promise<void> => {
    const { portfolio } = this;
    const linkText = portfolio.hasPartialOpenMarkets ? 'Close positions' : 'Close all positions';
    trackClick(this.stores.analyticsStore, linkText, 'Positions - Close All Positions Sheet');
    await this.batches.close(portfolio.openMarketPositions, {
      title: this.texts.positions.toast.positionsFailedToClose,
      description: this.contactSupport,
    });
  };

  /**
   * Read from the portfolio at each use, so the constructor asks nothing of it beyond the
   * reference.
   */
  private get batches() {
    return this.portfolio.batches;
  }

  private get texts() {
    return this.portfolio.strings.portfolioScreen;
  }

  private get contactSupport(): string {
    return this.portfolio.strings.common.toast.description.contactSupport;
  }
}
