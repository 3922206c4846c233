import { when } from 'mobx';
import { AppManagePositionViewModel } from '#/features/manage-trade/view-models/position/AppManagePositionViewModel';
import type { PortfolioData } from '#/features/trading/stores/PortfolioStore';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { typeNumber } from './enterNumber';
import { openOrder, withScreen } from './manageTrades';
import type { FaultRun } from './startFaultRun';
import { openTicket } from './tradeWithTicket';

/** Long enough for a screen to have its fields, on a busy machine too. */
const READY_MS = 4000;

/** Presses a button and stays on its screen for a while. */
type Presser = (press: () => Promise<unknown>) => Promise<void>;

/** One thing that somebody wants of the broker. */
export type Wish = {
  name: string;
  /** Fills in the screen where it is asked for, which begins anew each time. Presses only a button that is ready. */
  ask: (press: Presser) => Promise<void>;
  /** Whether the call was made for it. */
  isMine: (entry: LedgerEntry) => boolean;
  /** How often it shows in the trades of the desk or of the app. What cannot be done twice is there or not. */
  count: (trades: PortfolioData) => number;
  /** Done twice it is twice as much, as a new order or the close of a part. */
  isAdding: boolean;
  /** Nearly the same, where there is such a thing. */
  vary?: () => Wish;
};

const isReady = (condition: () => boolean): Promise<boolean> =>
  when(condition, { timeout: READY_MS }).then(
    () => true,
    () => false,
  );

const round = (value: number, digits: number) => Number(value.toFixed(digits));

/** A market order. No other trade of the run may have its size. */
export const buy = (run: FaultRun, symbol: string, lots: number): Wish => ({
  name: `buy ${lots} ${symbol}`,
  ask: async (press) => {
    const { release, screen, ticket } = openTicket(run, {
      symbol,
      side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
      type: ProtoOrvoOrderType.ORDER_TYPE_MARKET,
    });
    if (await isReady(() => !!ticket.lotsInput && !!ticket.marketPrice)) {
      typeNumber(run, ticket.lotsInput!, String(lots));
      if (await isReady(() => !ticket.placeOrderButtonDisabled)) await press(ticket.onPlaceOrder);
    }
    run.leaveField();
    if (run.navigation.isInFront(screen)) run.navigation.returnToPortfolio();
    release();
  },
  isMine: ({ call, fields }) => call === 'placeOrder' && fields.volume === lots && fields.symbol === symbol,
  count: ({ positions }) => positions.filter(({ volume }) => volume === lots).length,
  isAdding: true,
  vary: () => buy(run, symbol, round(lots + 0.01, 2)),
});

const openPosition = (
  run: FaultRun,
  { positionId }: ProtoOrvoPosition,
  use: (model: AppManagePositionViewModel) => Promise<void>,
): Promise<void> => {
  const create = (routeKey: string) =>
    new AppManagePositionViewModel(run.app.foregroundStore, { positionId, routeKey });
  return withScreen(run, 'ManagePositionScreen', create, async (model) => {
    if (await isReady(() => !!model.lotsInputViewModel && !!model.oppositeMarketPrice)) await use(model);
    run.leaveField();
  });
};

export const closePart = (run: FaultRun, position: ProtoOrvoPosition, lots: number): Wish => ({
  name: `close ${lots} of position ${position.positionId}`,
  ask: (press) =>
    openPosition(run, position, async ({ closePositionViewModel: closing, lotsInputViewModel: field }) => {
      if (!closing || !field) return;
      typeNumber(run, field, String(lots));
      if (!closing.isClosePositionDisabled) await press(closing.onClosePositionPress);
    }),
  isMine: ({ call, fields }) =>
    call === 'closePosition' && fields.positionId === position.positionId && fields.volume === lots,
  count: ({ positions }) => {
    const { volume = 0 } = positions.find(({ positionId }) => positionId === position.positionId) ?? {};
    return Math.round((position.volume - volume) / lots);
  },
  isAdding: true,
});

export const moveStop = (run: FaultRun, position: ProtoOrvoPosition, price: number): Wish => ({
  name: `move the stop loss of position ${position.positionId} to ${price}`,
  ask: (press) =>
    openPosition(run, position, async ({ positionRiskTabViewModel: risk }) => {
      const { priceViewModel } = risk?.stopLossViewModel ?? {};
      if (!risk || !priceViewModel?.input) return;
      typeNumber(run, priceViewModel.input, String(price));
      if (!risk.isUpdatePositionButtonDisabled) await press(risk.onUpdatePositionPress);
    }),
  isMine: ({ call, fields }) =>
    call === 'modifyOrder' && (fields.order as { stopPrice?: number }).stopPrice === price,
  count: ({ positions }) => Number(positions.some(({ stopLoss }) => stopLoss?.stopPrice === price)),
  isAdding: false,
  vary: () => moveStop(run, position, round(price + 0.001, 3)),
});

export const moveOrder = (run: FaultRun, order: ProtoOrvoOrder, price: number): Wish => ({
  name: `move order ${order.orderId} to ${price}`,
  ask: async (press) => {
    const { name, create } = openOrder(run, order);
    await withScreen(run, name, create, async (model) => {
      if (!(await isReady(() => !!model.priceInput && !!model.marketPrice))) return;
      typeNumber(run, model.priceInput!, String(price));
      if (!model.saveChangesButtonDisabled) await press(model.onSaveChangesPress);
    });
    run.leaveField();
  },
  isMine: ({ call, fields }) =>
    call === 'modifyOrder' && (fields.order as { limitPrice?: number }).limitPrice === price,
  count: ({ orders }) => Number(orders.some(({ limitPrice }) => limitPrice === price)),
  isAdding: false,
  vary: () => moveOrder(run, order, round(price + 0.001, 3)),
});

export const cancel = (run: FaultRun, order: ProtoOrvoOrder): Wish => ({
  name: `cancel order ${order.orderId}`,
  ask: async (press) => {
    const { name, create } = openOrder(run, order);
    await withScreen(run, name, create, async (model) => {
      if (await isReady(() => !!model.order)) await press(model.onCancelOrderPress);
    });
  },
  isMine: ({ call, fields }) => call === 'cancelOrder' && fields.orderCode === order.orderCode,
  count: ({ orders }) => Number(!orders.some(({ orderId }) => orderId === order.orderId)),
  isAdding: false,
});
