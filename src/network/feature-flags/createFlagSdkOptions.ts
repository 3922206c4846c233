import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { env } from '../config/env';

/** What both of the vendor's SDKs are told. Each address is named, so that neither falls back on the vendor's own. */
export const createFlagSdkOptions = (address: string, store: KeyValueStore, onFailure: () => void) => {
  // The SDKs try again by themselves, and only their log tells of a failed attempt, after which the start is not
  // to wait. The lines go no further, for they quote the context with the user's id.
  const readLog = (line: unknown) => {
    if (String(line).endsWith('will retry')) onFailure();
  };
  return {
    baseUri: address,
    streamUri: env.FLAGS_STREAM_ADDRESS || address,
    eventsUri: env.FLAGS_EVENTS_ADDRESS || address,
    sendEvents: !!env.FLAGS_EVENTS_ADDRESS,
    diagnosticOptOut: true,
    // The context travels in the body. Addresses end up in the logs of every server on the way.
    useReport: true,
    // That cache goes by the context, which a start does not know until the client area has answered. The
    // repository keeps the last flags instead.
    disableCache: true,
    storage: {
      get: async (key: string) => store.get(key) ?? null,
      set: async (key: string, value: string) => store.set(key, value),
      clear: async (key: string) => store.delete(key),
    },
    logger: { debug: readLog, info: readLog, warn: readLog, error: readLog },
  };
};
