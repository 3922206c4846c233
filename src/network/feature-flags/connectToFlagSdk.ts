import { createClient, type LDContext } from '@launchdarkly/js-client-sdk';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { env } from '../config/env';
import { createFlagSdkOptions } from './createFlagSdkOptions';
import type { ConnectToFlagService } from './FlagConnection';

/** Asks once, and again whenever a stream that names nobody says that something has changed. */
export const connectToFlagSdk: ConnectToFlagService = (context, { onFlags, onFailure }) => {
  const { FLAGS_ADDRESS: address, LAUNCH_DARKLY_CLIENT_SIDE_ID: id } = env;
  if (!address || !id) return undefined;
  const client = createClient(id, context as LDContext, {
    ...createFlagSdkOptions(address, openSessionStore('flag-sdk'), onFailure),
    streaming: typeof EventSource !== 'undefined',
    fetchGoals: false,
  });
  const report = () => onFlags(client.allFlags());
  client.on('change', report);
  // An answer without any flag is no change.
  client.on('initialized', report);
  client.on('dataSourceStatus', ({ lastError }) => lastError && onFailure());
  client.start();
  return {
    close: () => {
      // A closed client would still open its stream when the request under way ends.
      client.setStreaming(false);
      client.close();
    },
  };
};
