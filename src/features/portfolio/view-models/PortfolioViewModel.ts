import { computed, makeObservable } from 'mobx';
import type { ConfirmationModalType, SelectedTradeRow } from '../logic/ConfirmationSheetProps';
import { PortfolioActions } from './PortfolioActions';
import type { PortfolioDependencies } from './PortfolioDependencies';
import { PortfolioFigures } from './PortfolioFigures';
import { PortfolioHoldings } from './PortfolioHoldings';
import { type PortfolioRowHandlers, PortfolioRows } from './PortfolioRows';
import { PortfolioSheets } from './PortfolioSheets';
import { TradeBatches } from './TradeBatches';
import { TradeConfirmation, type TradeQuestion } from './TradeConfirmation';

type Params = { rowHandlers: PortfolioRowHandlers };

/** The one model behind every list of the account's trades, and behind the sheets that close and cancel them. */
export class PortfolioViewModel extends PortfolioHoldings {
  private readonly rows: PortfolioRows;
  private readonly figures: PortfolioFigures;
  private readonly batches: TradeBatches;
  private readonly confirmation: TradeConfirmation;
  private readonly actions: PortfolioActions;
  private readonly sheets: PortfolioSheets;

  constructor(stores: PortfolioDependencies, { rowHandlers }: Params) {
    super(stores);
    this.rows = new PortfolioRows(stores, rowHandlers);
    this.figures = new PortfolioFigures(stores);
    this.batches = new TradeBatches(stores, { onEnd: this.onConfirmationModalClose });
    this.confirmation = new TradeConfirmation(stores, () => this.batches.isBusy);
    this.actions = new PortfolioActions(stores, this, this.batches);
    this.sheets = new PortfolioSheets(this);
    makeObservable(this, { isModalShowing: computed });
  }

  // Lists

  readonly filteredPositions: PortfolioRows['filteredPositions'] = (of) => this.rows.filteredPositions(of);
  readonly filteredOrders: PortfolioRows['filteredOrders'] = (of) => this.rows.filteredOrders(of);
  readonly positionDetailList: PortfolioRows['positionDetailList'] = (of) => this.rows.positionDetailList(of);
  readonly orderDetailList: PortfolioRows['orderDetailList'] = (of) => this.rows.orderDetailList(of);
  readonly positionConsolidatedList: PortfolioRows['positionConsolidatedList'] = (of) =>
    this.rows.positionConsolidatedList(of);
  readonly orderConsolidatedList: PortfolioRows['orderConsolidatedList'] = (of) =>
    this.rows.orderConsolidatedList(of);

  // Profit and margin

  get accountCurrency(): string {
    return this.figures.accountCurrency;
  }

  get totalProfitLoss() {
    return this.figures.totalProfitLoss;
  }

  readonly getPositionProfitValue = (positionId: string) => this.figures.getPositionProfitValue(positionId);
  readonly getPositionProfitStr = (positionId: string) => this.figures.getPositionProfitStr(positionId);
  readonly getPositionProfitState = (positionId: string) => this.figures.getPositionProfitState(positionId);
  readonly getSymbolProfitValue = (symbol: string) => this.figures.getSymbolProfitValue(symbol);
  readonly getSymbolProfitStr = (symbol: string) => this.figures.getSymbolProfitStr(symbol);
  readonly getSymbolProfitState = (symbol: string) => this.figures.getSymbolProfitState(symbol);
  readonly getMargin = (symbol: string) => this.figures.getMargin(symbol);
  readonly getProfitLoss: PortfolioFigures['getProfitLoss'] = (of) => this.figures.getProfitLoss(of);
  readonly getProfitLossLabel: PortfolioFigures['getProfitLossLabel'] = (of) =>
    this.figures.getProfitLossLabel(of);

  // Which sheet is open

  get question(): TradeQuestion | undefined {
    return this.confirmation.open;
  }

  /** Of the sheet that is open, or was last. */
  get selectedRow(): SelectedTradeRow | undefined {
    return this.confirmation.last?.row;
  }

  get confirmationModalType(): ConfirmationModalType | undefined {
    return this.question?.type;
  }

  get isModalShowing(): boolean {
    return this.question !== undefined;
  }

  get isLoadingPositionsClosure(): boolean {
    return this.batches.closeRequest.isLoading;
  }

  get isLoadingOrdersCancellation(): boolean {
    return this.batches.cancelRequest.isLoading;
  }

  /** Opens a sheet on the screen in front, unless a batch is running. */
  readonly onConfirmationModalShow = (type: ConfirmationModalType, row?: SelectedTradeRow): void =>
    this.confirmation.show(type, row);

  readonly onConfirmationModalClose = (): void => this.confirmation.close();

  readonly onClosePositionModalDismissPress = (): void => {
    if (!this.isLoadingPositionsClosure) this.onConfirmationModalClose();
  };

  readonly onCancelOrderModalDismissPress = (): void => {
    if (!this.isLoadingOrdersCancellation) this.onConfirmationModalClose();
  };

  /** Whether the question is still open, and nobody has answered it. */
  canConfirm(question: TradeQuestion | undefined): boolean {
    return question !== undefined && question === this.question && this.batches.canSend;
  }

  // What the sheets say

  get closeAllPositionsModalProps() {
    return this.sheets.closeAllPositions;
  }

  get cancelAllOrdersModalProps() {
    return this.sheets.cancelAllOrders;
  }

  readonly getClosePositionModalProps: PortfolioSheets['closePosition'] = (of) =>
    this.sheets.closePosition(of);
  readonly getSymbolClosePositionsModalProps: PortfolioSheets['closeSymbolPositions'] = (of) =>
    this.sheets.closeSymbolPositions(of);
  readonly getCancelOrderModalProps: PortfolioSheets['cancelOrder'] = (of) => this.sheets.cancelOrder(of);
  readonly getSymbolCancelOrdersModalProps = (symbol: string) => this.sheets.cancelSymbolOrders(symbol);

  // What they do. Each ends with its batch, and never rejects.

  readonly onClosePositionPress: PortfolioActions['closePosition'] = (of) => this.actions.closePosition(of);
  readonly onCloseConsolidatedPositionsPress = (symbol: string) => this.actions.closeSymbolPositions(symbol);
  readonly onCloseAllPositionsPress = () => this.actions.closeAllPositions();
  readonly onCloseOrderPress = (orderId: number) => this.actions.cancelOrder(orderId);
  readonly onCancelConsolidatedOrdersPress = (symbol: string) => this.actions.cancelSymbolOrders(symbol);
  readonly onCancelAllOrdersPress = () => this.actions.cancelAllOrders();
}
