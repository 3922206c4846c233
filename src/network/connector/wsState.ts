import { observable, reaction, runInAction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';
import { networkActions } from '../status/networkState';
import type { WebsocketClient } from './WebsocketClient';

/** The state of the connector's WebSocket. An error stands until the next connection. */
export const wsState = observable({
  isConnected: false,
  hasConnectionError: false,
  /** Since it was opened, and since the network seemed lost: a line without one stays open for a while. */
  hasSpoken: false,
});

const change = (state: Partial<typeof wsState>) => () => {
  runInAction(() => Object.assign(wsState, state));
};

/** Keeps `wsState` in step with the client. */
export const followWsState = (
  client: Pick<WebsocketClient, 'onConnect' | 'onDisconnect' | 'onConnError' | 'onMessage'>,
): Disposer[] => [
  client.onConnect(change({ hasConnectionError: false, isConnected: true })),
  client.onDisconnect(change({ isConnected: false, hasSpoken: false })),
  client.onConnError(change({ hasConnectionError: true })),
  client.onMessage(() => {
    if (!wsState.hasSpoken) change({ hasSpoken: true })();
  }),
  reaction(networkActions.getNetworkStatus, change({ hasSpoken: false })),
];
