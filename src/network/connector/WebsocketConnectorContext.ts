/*
 * Keeps an observable record of the connector's address, taken from the client at construction and
 * then from each connection event.
 */
import { makeObservable, observableRef, runInAction } from 'mobx';
import type { WebsocketClient } from './WebsocketClient';
import type { WebsocketConnectionListener } from './WebsocketConnectorConnectionsListener';
import type { ConnectEvent } from './WebsocketObservers';

type Dependencies = { networkStore: { connectorWebSocketClient: Pick<WebsocketClient, 'getAddress'> } };

/** Which connector the app talks to, for reports. */
export class WebsocketConnectorContext implements WebsocketConnectionListener {
  /** Replaced whenever it changes. */
  context: Readonly<{ address: string }>;

  constructor({ networkStore }: Dependencies) {
    this.context = { address: networkStore.connectorWebSocketClient.getAddress() };
    makeObservable(this, { context: observableRef });
  }

  readonly onConnect = ({ address }: ConnectEvent): void => {
    // Keeping the same object for an unchanged address spares observers a needless reaction on a
    // plain reconnect.
    if (address === this.context.address) return;
    runInAction(() => {
      this.context = { address };
    });
  };

  /**
   * Must stay below onConnect, since fields are initialised in order. A disconnect event carries
   * an address too, and when the client is moving it is already the next one.
   */
  readonly onDisconnect = this.onConnect;
}
