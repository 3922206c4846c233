import { observable, runInAction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';
import type { WebsocketClient } from './WebsocketClient';

/** The state of the connector's WebSocket. An error stands until the next connection. */
export const wsState = observable({ isConnected: false, hasConnectionError: false });

const change = (state: Partial<typeof wsState>) => () => {
  runInAction(() => Object.assign(wsState, state));
};

/** Keeps `wsState` in step with the client. */
export const followWsState = (
  client: Pick<WebsocketClient, 'onConnect' | 'onDisconnect' | 'onConnError'>,
): Disposer[] => [
  client.onConnect(change({ hasConnectionError: false, isConnected: true })),
  client.onDisconnect(change({ isConnected: false })),
  client.onConnError(change({ hasConnectionError: true })),
];
