import { logger } from '#/logging/logger';
import { isSuspendedInBackground } from '#/platform/lifecycle/isSuspendedInBackground';
import { useAppStateStatus } from '#/platform/lifecycle/useAppStateStatus';
import { useStores } from '#/root/useStores';

/**
 * Closes the connector's socket while a phone has the app in the background. A hidden tab keeps it: the connector
 * repeats no event, so a margin call would be lost to a glance at another tab.
 */
export const useAppStateStatusHandler = (): void => {
  const { networkStore } = useStores();
  useAppStateStatus({
    background: () => {
      if (!isSuspendedInBackground()) return;
      logger.debug(
        '[useAppStateStatusHandler] Application set to background, disconnecting from websocket...',
      );
      networkStore.connectorWebSocketClient.disconnect();
    },
    active: () => {
      logger.debug('[useAppStateStatusHandler] Application set to foreground, reconnecting to websocket...');
      networkStore.reconnectWebsocket();
    },
  });
};
