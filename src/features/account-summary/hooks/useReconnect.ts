/*
 * Gives a component a handler that reconnects the websocket.
 */
import { useStores } from '#/root/useStores';

export const useReconnect = () => {
  const { networkStore } = useStores();
  return { handleReconnect: () => networkStore.reconnectWebsocket() };
};
