import { wsState } from '#/network/connector/wsState';
import { useSnapshot } from '#/state/persisted/useSnapshot';

const readIsConnected = () => wsState.isConnected;
const readHasConnectionError = () => wsState.hasConnectionError;

/** The state of the connector's socket, for views that are no observers. */
export const useWsState = (): Readonly<typeof wsState> => ({
  isConnected: useSnapshot(readIsConnected),
  hasConnectionError: useSnapshot(readHasConnectionError),
});
