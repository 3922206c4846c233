/*
 * Turns margin calls and completed stop-outs of the current account into a block of one week, kept
 * in storage so that it outlasts a restart. The initializer restores the stored block first and
 * then subscribes to both kinds of event; each match starts the week anew.
 */
import { MarginCallEvent } from '#/features/order-events/logic/MarginCallEvent';
import { type ConnectorEvent, OrderEvent } from '#/features/order-events/logic/OrderEvent';
import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import type { RatingEventState } from '../logic/RatingEvent';
import { TimedBlock } from './TimedBlock';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: {
    readonly connectorWebSocketClient: Pick<WebsocketClient, 'onMargincall' | 'onOrderEvent'>;
  };
};

/**
 * 604,800,000 milliseconds.
 */
const WEEK_MS = 7 * 24 * 3_600_000;

/** Nobody is asked after a margin call or a stop-out. */
export class MarginCallForcedLiquidationBlockStore {
  private readonly stores: Dependencies;
  private readonly block: TimedBlock;

  constructor(stores: Dependencies, { storage }: { storage: PersistStorage<number> }) {
    this.stores = stores;
    this.block = new TimedBlock({
      storage,
      reason: 'margin_call_or_forced_liquidation',
      periodMs: WEEK_MS,
    });
  }

  readonly initializer = new InitializerStore(
    async ({ onClear, signal }) => {
      // Has to finish before the first event is heard. Restoring drops a block that has run out,
      // and could otherwise wipe one that an event has just set.
      await this.block.retrieve();
      // The account may have been left during the wait, and then nothing may subscribe any more.
      if (signal.aborted) return;
      const { connectorWebSocketClient: client } = this.stores.networkStore;
      onClear(client.onMargincall((event) => this.onMarginCall(event)));
      onClear(client.onOrderEvent((event) => this.onOrderEvent(event)));
    },
    { name: 'MarginCallForcedLiquidationBlockStore' },
  );

  get state(): RatingEventState {
    return this.block.state;
  }

  private onMarginCall(event: ConnectorEvent): void {
    if (this.isOwn(event) && new MarginCallEvent(event).isMarginCall) this.block.block();
  }

  private onOrderEvent(event: ConnectorEvent): void {
    const { dueToStopOut, isCompleted } = new OrderEvent(event);
    // A stop-out that is merely accepted does not count yet. Only its completion starts the block.
    if (this.isOwn(event) && dueToStopOut && isCompleted) this.block.block();
  }

  /** During a switch, events of the earlier account may still be on their way. */
  private isOwn({ account }: ConnectorEvent): boolean {
    return account === this.stores.activeTradingAccountStore.requestAccountId;
  }
}
