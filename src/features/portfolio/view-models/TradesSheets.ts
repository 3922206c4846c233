/*
 * Builds the props of the confirmation sheets from whatever row or symbol the list's model has
 * selected. The open question names a getter, `current` reads that getter, and the portfolio's
 * `sheets` supply the base props. An ordinary sheet then gets a new primary handler that checks
 * the question, records the press, moves the tab and runs the original action, in that order.
 * Closing a position or a symbol's group in a closed market gives a reduced sheet instead. Apart
 * from its two constructor arguments the class keeps no state, so the props follow the model and
 * the portfolio.
 */
import { computed, makeObservable } from 'mobx';
import { getLotsDigits } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import { closingPositions } from '#/features/trading/stores/closingPositions';
import { type ConfirmationSheetProps, EMPTY_SHEET_PROPS } from '../logic/ConfirmationSheetProps';
import type { TradesTab } from '../logic/TradesTab';
import { type Analytics, trackQuietly } from '../logic/trackQuietly';
import type { TradesViewModel } from './TradesViewModel';

/** The portfolio's confirmation sheets as a list of trades shows them: with closed markets, its tab and its events. */
export class TradesSheets {
  private readonly model: TradesViewModel;
  private readonly analytics: Analytics;

  constructor(model: TradesViewModel, analytics: Analytics) {
    this.model = model;
    this.analytics = analytics;
    // The other getters are plain and run again at each read, but whatever they observe still
    // becomes a dependency of `current` when it reads them.
    makeObservable(this, { current: computed });
  }

  get current(): ConfirmationSheetProps {
    const { question } = this.portfolio.confirmation;
    // The question's type doubles as a getter's name: 'closePosition' reads `this.closePosition`.
    // Renaming a getter, or adding a type without one, breaks this lookup.
    return question ? this[question.type] : EMPTY_SHEET_PROPS;
  }

  get closePosition(): ConfirmationSheetProps {
    const { figures, rows, sheets } = this.portfolio;
    const { positionId = '', symbol = '', ...pressed } = this.model.selectedRow ?? {};
    // Another device may have closed a part of it since.
    const row = rows
      .positionDetailList({ ...this.model.tradeListParams, filterSymbol: symbol })
      .find((item) => item.positionId === positionId);
    // The live row wins over the figures kept from the press. If 1.00 was pressed and 0.40 is
    // left, the sheet says 0.40; if the row is no longer in the list, it still says 1.00.
    const lots = row?.volume ?? pressed.lots ?? '';
    const rawLots = row?.rawVolume ?? pressed.rawLots ?? '';
    const props = sheets.getClosePositionModalProps({
      positionId,
      symbol,
      lots,
      rawLots,
      profitStr: figures.getPositionProfitStr(positionId),
      status: figures.getPositionProfitState(positionId),
    });
    const withFees = this.withFees(props, 'Positions - Collection - Close Position');
    // The closed market is checked first, so it wins over a close under way. `||` lets an empty
    // `rawLots` fall back to `lots`, which `??` would not.
    if (this.model.isMarketClosed(symbol)) return this.forClosedMarket(withFees, symbol, rawLots || lots);
    // It can only be looked at while its close is under way.
    if (closingPositions.has(this.portfolio.requestAccountId, positionId))
      return { ...withFees, onPrimaryButtonClick: undefined };
    return this.wrap(withFees, 'Positions', () =>
      trackQuietly(this.analytics, 'Position Closed', {
        screen_id: 'Close position Modal',
        link_text: 'Close position',
        instrument_name: symbol,
        location: this.model.isSymbolTradesView ? 'Consolidated View: Symbol List' : 'List View',
        closingMethod: 'Fully Closed',
      }),
    );
  }

  get closeGroupPosition(): ConfirmationSheetProps {
    const symbol = this.model.selectedSymbol;
    const { figures, sheets } = this.portfolio;
    const { value, status } = figures.getProfitLoss({ symbol });
    const props = sheets.getSymbolClosePositionsModalProps({ symbol, profitStr: value, status });
    const withFees = this.withFees(props, 'Positions - Collection - Close All Positions');
    if (this.model.isMarketClosed(symbol))
      return this.forClosedMarket(withFees, symbol, this.getSymbolTotalLots(symbol));
    return this.wrap(withFees, 'Positions', () =>
      this.track('Close all positions', 'Close Positions Collection Sheet'),
    );
  }

  /**
   * With partly open markets only the wording changes: the spread comes first, so the wrapped
   * handler and the figures survive.
   */
  get closeAllPositions(): ConfirmationSheetProps {
    const props = this.wrap(this.portfolio.sheets.closeAllPositionsModalProps, 'Positions');
    if (!this.portfolio.hasPartialOpenMarkets) return props;
    const { buttons, labels } = this.texts;
    return {
      ...props,
      title: labels.closePositions,
      description: labels.confirmCloseOpenMarketPositions,
      primaryButtonTitle: buttons.closePositions,
      disclaimer: labels.openMarketPnlDisclaimer({ label: props.profitLossLabel ?? '' }),
    };
  }

  get cancelOrder(): ConfirmationSheetProps {
    const { selectedRow, selectedSymbol: symbol } = this.model;
    const { confirmation, sheets } = this.portfolio;
    // Without an order type there is nothing to ask, but the dismiss handler stays so that the
    // sheet can still be left.
    if (!selectedRow?.orderType)
      return { ...EMPTY_SHEET_PROPS, onModalDismiss: confirmation.onCancelOrderModalDismissPress };
    const props = sheets.getCancelOrderModalProps({ symbol, orderId: selectedRow.orderId ?? 0 });
    return this.wrap(props, 'Orders', () => this.track('Cancel order', 'Cancel Order Sheet'));
  }

  get cancelGroupOrder(): ConfirmationSheetProps {
    const props = this.portfolio.sheets.getSymbolCancelOrdersModalProps(this.model.selectedSymbol);
    return this.wrap(props, 'Orders', () =>
      this.track('Cancel all orders', 'Cancel All Symbol Orders Confirmation Sheet'),
    );
  }

  get cancelAllOrders(): ConfirmationSheetProps {
    return this.wrap(this.portfolio.sheets.cancelAllOrdersModalProps, 'Orders');
  }

  private get portfolio() {
    return this.model.portfolio;
  }

  private get texts() {
    return this.portfolio.strings.portfolioScreen.closeModals;
  }

  private getSymbolTotalLots(filterSymbol: string): string {
    // The leading 0 gives the sum a first term even when the symbol has no positions. The number
    // of decimals is chosen from the total, not from the single volumes.
    const volumes = this.portfolio.rows.filteredPositions({ filterSymbol }).map(({ volume }) => volume);
    const total = Exact.sum(0, ...volumes);
    return total.toFixed(getLotsDigits(total.toNumber()));
  }

  private withFees(props: ConfirmationSheetProps, location: string): ConfirmationSheetProps {
    return this.model.isSymbolTradesView ? { ...props, feesAnalyticsLocation: location } : props;
  }

  /** No figures and no buttons, only the way out. */
  private forClosedMarket(
    props: ConfirmationSheetProps,
    symbol: string,
    lots: string,
  ): ConfirmationSheetProps {
    // Picks what may stay; the primary handler is not among it, so this sheet cannot start a
    // close.
    const { screenId, isLoading, onModalDismiss, feesAnalyticsLocation } = props;
    return {
      isMarketClosed: true,
      title: this.texts.labels.positionMarketClosed({ lots, symbol }),
      description: this.texts.labels.closeWhenMarketReopens,
      screenId,
      isLoading,
      onModalDismiss,
      feesAnalyticsLocation,
    };
  }

  private track(linkText: string, sheet: string): void {
    this.model.onTrackClickEvent(linkText, `${this.model.params.location} - ${sheet}`);
  }

  private wrap(props: ConfirmationSheetProps, tab: TradesTab, track?: () => void): ConfirmationSheetProps {
    const { confirmation } = this.portfolio;
    // The question is taken when the props are built and handed back at the press, so `canConfirm`
    // judges the one this sheet was made for. A refused press records nothing and leaves the tab
    // alone. The event and the tab come before the awaited action, so they stand even if it fails.
    const { question } = confirmation;
    const onPrimaryButtonClick = async () => {
      if (!confirmation.canConfirm(question)) return;
      track?.();
      this.model.tabSelectorViewModel.onTabInteraction(tab);
      await props.onPrimaryButtonClick?.();
    };
    return { ...props, onPrimaryButtonClick };
  }
}
