import { env } from '../config/env';
import type { ConnectToFlagService, FlagConnection } from './FlagConnection';

/** The SDK is no part of the first scripts. Where it cannot be loaded, the next attempt tries that again. */
export const connectToFlagService: ConnectToFlagService = (context, listener) => {
  if (!env.FLAGS_ADDRESS || !env.LAUNCH_DARKLY_CLIENT_SIDE_ID) return undefined;
  let connection: FlagConnection | undefined;
  let isClosed = false;
  import('./connectToFlagSdk').then(({ connectToFlagSdk }) => {
    if (!isClosed) connection = connectToFlagSdk(context, listener);
  }, listener.onFailure);
  return {
    close: () => {
      isClosed = true;
      connection?.close();
    },
  };
};
