/*
 * Puts together the props of the confirmation sheets from localised texts, profit figures and the
 * portfolio's actions. Each sheet adds its own title, screen id and confirm action to a shared
 * half that holds loading and dismissal, one for closing positions and one for cancelling orders.
 * The confirm button is tied to the question that is open when the props are built, so props must
 * be built while their own question is open. Nothing is kept here but the portfolio view model,
 * which is read anew each time.
 */
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { ConfirmationModalType, ConfirmationSheetProps } from '../logic/ConfirmationSheetProps';
import type { PortfolioViewModel } from './PortfolioViewModel';

/**
 * The caller supplies the profit, so the sheet shows what it was given and does not look it up.
 */
type Figures = { symbol: string; profitStr: string; status: ProfitLossState };

/**
 * rawLots is only for the title, while the close action receives lots.
 */
type PositionFigures = Figures & { positionId: string; lots: string; rawLots?: string };

/** The texts and buttons of the six confirmation sheets. */
export class PortfolioSheets {
  private readonly portfolio: PortfolioViewModel;

  constructor(portfolio: PortfolioViewModel) {
    this.portfolio = portfolio;
  }

  get sharedClosePositionModalProps() {
    // The dismiss handlers are passed on as bare functions, so they must work without their object
    // as this.
    const { batches, confirmation } = this.portfolio;
    return this.toShared(batches.isLoadingPositionsClosure, confirmation.onClosePositionModalDismissPress);
  }

  /**
   * Loading follows the cancellation of orders only, so closing positions does not set these
   * sheets to loading.
   */
  get sharedCancelOrderModalProps() {
    const { batches, confirmation } = this.portfolio;
    return this.toShared(batches.isLoadingOrdersCancellation, confirmation.onCancelOrderModalDismissPress);
  }

  /**
   * The title prefers rawLots, so it can name the real size while lots is masked. If rawLots is
   * missing or empty, it falls back to lots.
   */
  readonly getClosePositionModalProps = (figures: PositionFigures): ConfirmationSheetProps => {
    const { positionId, symbol, lots, rawLots, profitStr, status } = figures;
    return {
      title: this.texts.labels.closePosition(rawLots || lots, symbol),
      primaryButtonTitle: this.texts.buttons.close,
      screenId: 'Portfolio - Close Position',
      ...this.toProfit(profitStr, status),
      onPrimaryButtonClick: this.toConfirm('closePosition', () =>
        this.actions.onClosePositionPress({ positionId, symbol, lots }),
      ),
      ...this.sharedClosePositionModalProps,
    };
  };

  /**
   * The symbol is in the title only. The description is the one that the sheet for closing all
   * positions uses.
   */
  readonly getSymbolClosePositionsModalProps = ({
    symbol,
    profitStr,
    status,
  }: Figures): ConfirmationSheetProps => ({
    title: this.texts.labels.closeSymbolPositions(symbol),
    description: this.texts.labels.confirmCloseAllPositions,
    primaryButtonTitle: this.texts.buttons.closeAll,
    screenId: 'Portfolio - Close Positions Collection Sheet',
    ...this.toProfit(profitStr, status),
    onPrimaryButtonClick: this.toConfirm('closeGroupPosition', () =>
      this.actions.onCloseConsolidatedPositionsPress(symbol),
    ),
    ...this.sharedClosePositionModalProps,
  });

  get closeAllPositionsModalProps(): ConfirmationSheetProps {
    // This total leaves out positions in closed markets. The masked value is taken, so the sheet
    // hides the amount when the setting does.
    const { value, status } = this.portfolio.figures.totalProfitLoss;
    return {
      title: this.texts.labels.closeAllPositions,
      description: this.texts.labels.confirmCloseAllPositions,
      primaryButtonTitle: this.texts.buttons.closeAll,
      screenId: 'Positions - Close All Positions Sheet',
      ...this.toProfit(value, status),
      onPrimaryButtonClick: this.toConfirm('closeAllPositions', this.actions.onCloseAllPositionsPress),
      ...this.sharedClosePositionModalProps,
    };
  }

  /**
   * There is no profit part, because cancelling a pending order realises nothing. The button's
   * text comes from the orders section and not from closeModals like the others.
   */
  readonly getCancelOrderModalProps = ({
    symbol,
    orderId,
  }: {
    symbol: string;
    orderId: number;
  }): ConfirmationSheetProps => ({
    title: this.texts.labels.cancelOrder(symbol),
    primaryButtonTitle:
      this.portfolio.strings.portfolioScreen.orders.cancelOrderModal.buttons.cancelOrderButton,
    screenId: 'Portfolio - Cancel Order Sheet',
    onPrimaryButtonClick: this.toConfirm('cancelOrder', () => this.actions.onCloseOrderPress(orderId)),
    ...this.sharedCancelOrderModalProps,
  });

  /**
   * Both the title and the description name the symbol, unlike the sheet for all orders.
   */
  readonly getSymbolCancelOrdersModalProps = (symbol: string): ConfirmationSheetProps => ({
    title: this.texts.labels.cancelSymbolOrders(symbol),
    description: this.texts.labels.confirmCancelSymbolOrders(symbol),
    primaryButtonTitle: this.texts.buttons.cancelAllOrders,
    screenId: 'Portfolio - Cancel Orders Collection Sheet',
    onPrimaryButtonClick: this.toConfirm('cancelGroupOrder', () =>
      this.actions.onCancelConsolidatedOrdersPress(symbol),
    ),
    ...this.sharedCancelOrderModalProps,
  });

  /**
   * The action is handed over directly, without an arrow function around it. It is later called
   * without its object, so it must not depend on this.
   */
  get cancelAllOrdersModalProps(): ConfirmationSheetProps {
    return {
      title: this.texts.labels.cancelAllOrders,
      description: this.texts.labels.confirmCancelAllOrders,
      primaryButtonTitle: this.texts.buttons.cancelAllOrders,
      screenId: 'Portfolio - Cancel All Orders Sheet',
      onPrimaryButtonClick: this.toConfirm('cancelAllOrders', this.actions.onCancelAllOrdersPress),
      ...this.sharedCancelOrderModalProps,
    };
  }

  private get actions() {
    return this.portfolio.actions;
  }

  private get texts() {
    return this.portfolio.strings.portfolioScreen.closeModals;
  }

  /**
   * The dismiss button and the closing of the modal itself end in the same handler, so both ways
   * out are treated alike.
   */
  private toShared(isLoading: boolean, onDismiss: () => void) {
    return {
      secondaryButtonTitle: this.texts.buttons.dismiss,
      isLoading,
      onSecondaryButtonClick: onDismiss,
      onModalDismiss: onDismiss,
    };
  }

  private toProfit(profit: string, status: ProfitLossState) {
    // The label is derived from the same status as the one shown, so word and state cannot
    // disagree.
    return { profit, status, profitLossLabel: this.portfolio.figures.getProfitLossLabel(status) };
  }

  /** A press comes a frame late, and a sheet that slides out can still be pressed. It answers its own question only. */
  private toConfirm(type: ConfirmationModalType, confirm: () => Promise<void>): () => Promise<void> {
    const { confirmation } = this.portfolio;
    // Taken when the props are built, not when the button is pressed. If the question has been
    // replaced in between, the old button still presents the old one to canConfirm. Read inside
    // the callback, it would pick up the new question and could confirm that instead.
    const { question } = confirmation;
    return async () => {
      // With no question, one of another type or one that can no longer be confirmed, the press
      // resolves without doing anything. Otherwise the caller waits for the action, and a failure
      // in it reaches the caller.
      if (question?.type === type && confirmation.canConfirm(question)) await confirm();
    };
  }
}
