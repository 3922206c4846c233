/*
 * Attaches a fixed list of listeners to the client's connect and disconnect events once its
 * initializer is started, and leaves detaching to that initializer.
 */
import { InitializerStore } from '#/state/InitializerStore';
import type { WebsocketClient } from './WebsocketClient';
import type { ConnectEvent, DisconnectEvent } from './WebsocketObservers';

export type WebsocketConnectionListener = {
  onConnect: (event: ConnectEvent) => void;
  onDisconnect: (event: DisconnectEvent) => void;
};

type Client = Pick<WebsocketClient, 'onConnect' | 'onDisconnect'>;

type Dependencies = { networkStore: { connectorWebSocketClient: Client } };

/** Tells its listeners, in their order, when the connector's WebSocket opens and closes. */
export class WebsocketConnectorConnectionsListener {
  private readonly client: Client;
  private readonly listeners: readonly WebsocketConnectionListener[];

  constructor(
    { networkStore }: Dependencies,
    { listeners }: { listeners: readonly WebsocketConnectionListener[] },
  ) {
    this.client = networkStore.connectorWebSocketClient;
    this.listeners = listeners;
  }

  /**
   * This field is set up before the constructor body assigns the client and the listeners, so both
   * may be read only inside the callback. Destructuring drops the receiver: a listener's handlers
   * must be bound, as arrow function fields are.
   */
  readonly initializer = new InitializerStore(
    () =>
      this.listeners.map(({ onConnect, onDisconnect }) => [
        this.client.onConnect(onConnect),
        this.client.onDisconnect(onDisconnect),
      ]),
    { name: 'WebsocketConnectorConnectionsListener' },
  );
}
