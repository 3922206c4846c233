/*
 * Edits the stop loss and the take profit of a position and sends what was changed. Each
 * protection has its own editor, and kinds ties that editor to the order which the position has
 * now. A press holds the prices, has listChanges turn the changed editors into calls, and gives
 * these to update through updatePositionRequest. There each call is sent and watched until the
 * portfolio or an order event shows how it ended. The host must already know its position when
 * this is built, as the editors take its id once.
 */
import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { trackQuietly } from '#/features/portfolio/logic/trackQuietly';
import { getOrderTypePrice } from '#/features/trading/logic/orderType';
import { getSide } from '#/features/trading/logic/tradeSide';
import { settleTradeCalls, type TradeChange } from '#/features/trading/stores/settleTradeCalls';
import { getRiskRewardRatio } from '#/features/trading/view-models/protection/getRiskRewardRatio';
import { SLTPSection, SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import {
  ProtoOrvoOrderStatus,
  ProtoOrvoOrderType,
  ProtoOrvoTimeInForce,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { isProtectionFaulty } from '../isProtectionFaulty';
import type { ManagePositionViewModel } from './ManagePositionViewModel';

const LOCATION = 'Manage Position';

type Kind = {
  name: 'Stop Loss' | 'Take Profit';
  editor: SLTPViewModel;
  type: ProtoOrvoOrderType;
  /** The protection that the position has. */
  getOrder: () => ProtoOrvoOrder | undefined;
};

/**
 * The label is what analytics reports, and the type is how a refusal is matched to its call.
 */
type Change = TradeChange & { label: string; type: ProtoOrvoOrderType };

/**
 * The stop loss and the take profit of the position. What it has is what the portfolio says, so a protection that was
 * refused still counts as changed, and one that went through is not placed twice.
 */
export class PositionRiskTabViewModel {
  riskRewardModalVisible = false;

  readonly stopLossViewModel: SLTPViewModel;
  readonly takeProfitViewModel: SLTPViewModel;
  readonly updatePositionRequest = new RequestStore((changes: readonly Change[]) => this.update(changes));

  readonly initializer = new InitializerStore(
    () => {
      // start and clear are taken off their objects and called without them, so both must work
      // unbound.
      const members = [this.stopLossViewModel.initializer, this.takeProfitViewModel.initializer];
      for (const { start } of members) start();
      return members.map(({ clear }) => clear);
    },
    { name: 'PositionRiskTabViewModel' },
  );

  private readonly stores: ForegroundStore;
  private readonly host: ManagePositionViewModel;
  private readonly kinds: readonly [Kind, Kind];

  constructor(stores: ForegroundStore, host: ManagePositionViewModel) {
    this.stores = stores;
    this.host = host;
    const shared = { location: LOCATION, positionId: host.position?.positionId };
    this.stopLossViewModel = new SLTPViewModel(host, {
      ...shared,
      section: SLTPSection.StopLoss,
      // The saved price comes from the shown position and so outlives a close, while getOrder
      // below reads the live one and finds no order then.
      getSavedPrice: () => host.shownPosition?.stopLoss?.stopPrice,
    });
    this.takeProfitViewModel = new SLTPViewModel(host, {
      ...shared,
      section: SLTPSection.TakeProfit,
      getSavedPrice: () => host.shownPosition?.takeProfit?.limitPrice,
    });
    // Built after the editors, which it refers to. Its order is also the order within each group
    // of calls: stop loss first.
    this.kinds = [
      {
        name: 'Stop Loss',
        editor: this.stopLossViewModel,
        type: ProtoOrvoOrderType.ORDER_TYPE_STOP,
        getOrder: () => host.position?.stopLoss,
      },
      {
        name: 'Take Profit',
        editor: this.takeProfitViewModel,
        type: ProtoOrvoOrderType.ORDER_TYPE_LIMIT,
        getOrder: () => host.position?.takeProfit,
      },
    ];
    makeObservable(this, {
      riskRewardModalVisible: observable,
      riskRewardRatio: computed,
      isUpdatePositionButtonDisabled: computed,
      onPressRiskRewardTooltip: actionBound,
      onDismissRiskRewardModal: actionBound,
    });
  }

  get isLoading(): boolean {
    return this.updatePositionRequest.isLoading;
  }

  get isSpreadBetAccount(): boolean {
    return this.host.isSpreadBetAccount;
  }

  get isUpdatePositionButtonDisabled(): boolean {
    const editors = this.kinds.map(({ editor }) => editor);
    // One faulty editor blocks the update, even if only the other one was changed.
    return !this.host.position || editors.some(isProtectionFaulty) || !editors.some(({ isDirty }) => isDirty);
  }

  get riskRewardRatio(): string | undefined {
    return getRiskRewardRatio(this.stopLossViewModel, this.takeProfitViewModel, this.host);
  }

  onPressRiskRewardTooltip(): void {
    this.riskRewardModalVisible = true;
  }

  onDismissRiskRewardModal(): void {
    this.riskRewardModalVisible = false;
  }

  /** Never rejects. */
  readonly onUpdatePositionPress = async (): Promise<void> => {
    if (!this.host.canSend || this.isUpdatePositionButtonDisabled) return;
    // Must come before listChanges, which reads the prices for the calls.
    for (const { editor } of this.kinds) editor.holdPrice();
    await this.updatePositionRequest.fetch(this.listChanges());
  };

  private async update(changes: readonly Change[]): Promise<void> {
    const { strings, symbolName } = this.host;
    // Kept from before the wait, since the position may be gone when the result is tracked.
    const positionId = this.host.position?.positionId;
    const accepted: string[] = [];
    // The lists never show what was refused after a normal reply.
    const refused = observable.set<ProtoOrvoOrderType>();
    // Listens before anything is sent, so that a refusal which overtakes the reply is not missed.
    const stopListening = this.stores.networkStore.connectorWebSocketClient.onOrderEvent(
      ({ linkedOrderId, orderStatus, type }) => {
        const isRefusal = orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED;
        // The event has the id as a number, so '501' is compared as 501. The set is observable, so
        // whoever watches isOutstanding hears of the refusal.
        if (isRefusal && linkedOrderId === Number(positionId)) runInAction(() => refused.add(type));
      },
    );
    // Wraps each change so that its label is noted only once its own send has succeeded. An error
    // that is swallowed because the position has closed leaves no label and is not reported as a
    // failure.
    const calls = changes.map(({ label, type, send, isOutstanding }) => ({
      send: async (accountId: string) => {
        try {
          await send(accountId);
          accepted.push(label);
        } catch (error) {
          // A position that has closed meanwhile needs none, and an error would seem to be about the close.
          if (this.host.position || this.stores.isRetired) throw error;
        }
      },
      // A call stops being outstanding when the position is gone, when an order of its type was
      // refused, or when its own check says so.
      isOutstanding: () => !!this.host.position && !refused.has(type) && isOutstanding(),
    }));
    await settleTradeCalls(this.stores, calls, {
      isOneByOne: true,
      failure: {
        title: strings.managePositionScreen.riskTab.updateError,
        description: strings.common.toast.description.contactSupport,
      },
    });
    // Stands before the early return, so that listening also ends when nothing was accepted.
    stopListening();
    if (accepted.length === 0) return;
    trackQuietly(this.stores.analyticsStore, 'Position Modified', {
      link_text: 'Update Position',
      screen_id: LOCATION,
      instrument_name: symbolName,
      position_id: positionId,
      modifiedAttributes: accepted.join(','),
    });
  }

  /** New protections go first, so that the position is never without one for longer than it must be. */
  private listChanges(): Change[] {
    // An editor that was not touched yields no call. With a new stop loss and an existing take
    // profit switched off, the list is "Add Stop Loss", then "Remove Take Profit".
    const changed = this.kinds.filter(({ editor }) => editor.isDirty);
    const existing = changed.filter(({ getOrder }) => getOrder());
    return [
      ...changed.filter(({ getOrder }) => !getOrder()).flatMap((kind) => this.add(kind)),
      ...existing.flatMap((kind) => this.modify(kind)),
      ...existing.flatMap((kind) => this.remove(kind)),
    ];
  }

  private add({ editor, name, type }: Kind): Change[] {
    const { price } = editor;
    const { position } = this.host;
    if (!price || !position) return [];
    const { positionId, side, symbol } = position;
    const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
    return [
      {
        label: `Add ${name}`,
        type,
        // A protection closes the position, so it trades the other way: a buy gets a sell order.
        send: (accountId) =>
          this.client.placeOrder({
            accountId,
            symbol,
            side: getSide(side).isBuy ? TRADE_SIDE_SELL : TRADE_SIDE_BUY,
            type,
            tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
            ...getOrderTypePrice(price, type),
            positionId,
            volume: 0,
          }),
        // Done once initEnabledValue turns true; remove waits for the opposite.
        isOutstanding: () => !editor.initEnabledValue,
      },
    ];
  }

  private modify({ editor, getOrder, name, type }: Kind): Change[] {
    const { price } = editor;
    const order = getOrder();
    if (!price || !order) return [];
    // These go back as the order has them, so that only the price changes. The side is not turned
    // round as in add, because the order already has the closing one.
    const { orderCode, side, symbol, tif, volume } = order;
    const positionId = this.host.position?.positionId;
    return [
      {
        label: `Modified ${name}`,
        type,
        send: (accountId) =>
          this.client.modifyOrder({
            accountId,
            order: {
              orderCode,
              positionId,
              positionEffect: 'CLOSE',
              side,
              volume,
              symbol,
              type: order.type,
              tif,
              ...getOrderTypePrice(price, type),
            },
          }),
        // Compares with the price taken at the press, so typing on in the field does not change
        // what this call waits for.
        isOutstanding: () => editor.saved?.price !== price,
      },
    ];
  }

  private remove({ editor, getOrder, name, type }: Kind): Change[] {
    const order = getOrder();
    if (editor.enabled || !order) return [];
    // Read now, because the order may have left the portfolio when send runs.
    const { orderCode } = order;
    return [
      {
        label: `Remove ${name}`,
        type,
        send: (accountId) => this.client.cancelOrder({ accountId, orderCode }),
        isOutstanding: () => editor.initEnabledValue,
      },
    ];
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }
}
