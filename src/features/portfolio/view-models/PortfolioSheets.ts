import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { ConfirmationModalType, ConfirmationSheetProps } from '../logic/ConfirmationSheetProps';
import type { PortfolioViewModel } from './PortfolioViewModel';

type Figures = { symbol: string; profitStr: string; status: ProfitLossState };

type PositionFigures = Figures & { positionId: string; lots: string; rawLots?: string };

/** The texts and buttons of the six confirmation sheets. */
export class PortfolioSheets {
  private readonly portfolio: PortfolioViewModel;

  constructor(portfolio: PortfolioViewModel) {
    this.portfolio = portfolio;
  }

  get sharedClose() {
    const { isLoadingPositionsClosure, onClosePositionModalDismissPress } = this.portfolio;
    return this.toShared(isLoadingPositionsClosure, onClosePositionModalDismissPress);
  }

  get sharedCancel() {
    const { isLoadingOrdersCancellation, onCancelOrderModalDismissPress } = this.portfolio;
    return this.toShared(isLoadingOrdersCancellation, onCancelOrderModalDismissPress);
  }

  readonly closePosition = (figures: PositionFigures): ConfirmationSheetProps => {
    const { positionId, symbol, lots, rawLots, profitStr, status } = figures;
    return {
      title: this.texts.labels.closePosition(rawLots || lots, symbol),
      primaryButtonTitle: this.texts.buttons.close,
      screenId: 'Portfolio - Close Position',
      ...this.toProfit(profitStr, status),
      onPrimaryButtonClick: this.toConfirm('closePosition', () =>
        this.portfolio.onClosePositionPress({ positionId, symbol, lots }),
      ),
      ...this.sharedClose,
    };
  };

  readonly closeSymbolPositions = ({ symbol, profitStr, status }: Figures): ConfirmationSheetProps => ({
    title: this.texts.labels.closeSymbolPositions(symbol),
    description: this.texts.labels.confirmCloseAllPositions,
    primaryButtonTitle: this.texts.buttons.closeAll,
    screenId: 'Portfolio - Close Positions Collection Sheet',
    ...this.toProfit(profitStr, status),
    onPrimaryButtonClick: this.toConfirm('closeGroupPosition', () =>
      this.portfolio.onCloseConsolidatedPositionsPress(symbol),
    ),
    ...this.sharedClose,
  });

  get closeAllPositions(): ConfirmationSheetProps {
    const { value, status } = this.portfolio.totalProfitLoss;
    return {
      title: this.texts.labels.closeAllPositions,
      description: this.texts.labels.confirmCloseAllPositions,
      primaryButtonTitle: this.texts.buttons.closeAll,
      screenId: 'Positions - Close All Positions Sheet',
      ...this.toProfit(value, status),
      onPrimaryButtonClick: this.toConfirm('closeAllPositions', this.portfolio.onCloseAllPositionsPress),
      ...this.sharedClose,
    };
  }

  readonly cancelOrder = ({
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
    onPrimaryButtonClick: this.toConfirm('cancelOrder', () => this.portfolio.onCloseOrderPress(orderId)),
    ...this.sharedCancel,
  });

  readonly cancelSymbolOrders = (symbol: string): ConfirmationSheetProps => ({
    title: this.texts.labels.cancelSymbolOrders(symbol),
    description: this.texts.labels.confirmCancelSymbolOrders(symbol),
    primaryButtonTitle: this.texts.buttons.cancelAllOrders,
    screenId: 'Portfolio - Cancel Orders Collection Sheet',
    onPrimaryButtonClick: this.toConfirm('cancelGroupOrder', () =>
      this.portfolio.onCancelConsolidatedOrdersPress(symbol),
    ),
    ...this.sharedCancel,
  });

  get cancelAllOrders(): ConfirmationSheetProps {
    return {
      title: this.texts.labels.cancelAllOrders,
      description: this.texts.labels.confirmCancelAllOrders,
      primaryButtonTitle: this.texts.buttons.cancelAllOrders,
      screenId: 'Portfolio - Cancel All Orders Sheet',
      onPrimaryButtonClick: this.toConfirm('cancelAllOrders', this.portfolio.onCancelAllOrdersPress),
      ...this.sharedCancel,
    };
  }

  private get texts() {
    return this.portfolio.strings.portfolioScreen.closeModals;
  }

  private toShared(isLoading: boolean, onDismiss: () => void) {
    return {
      secondaryButtonTitle: this.texts.buttons.dismiss,
      isLoading,
      onSecondaryButtonClick: onDismiss,
      onModalDismiss: onDismiss,
    };
  }

  private toProfit(profit: string, status: ProfitLossState) {
    return { profit, status, profitLossLabel: this.portfolio.getProfitLossLabel(status) };
  }

  /** A press comes a frame late, and a sheet that slides out can still be pressed. It answers its own question only. */
  private toConfirm(type: ConfirmationModalType, confirm: () => Promise<void>): () => Promise<void> {
    const { question } = this.portfolio;
    return async () => {
      if (question?.type === type && this.portfolio.canConfirm(question)) await confirm();
    };
  }
}
