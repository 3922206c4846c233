import { LOG_LEVEL, type LogLevel } from '#/logging/logger';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { LOGGER_KEY, loggerStore } from '#/state/persisted/storageRegistry';

/** What a developer has chosen for this device. */
export const loggerState = proxyWithStorage<{ minLogLevel: LogLevel }>({
  instance: loggerStore,
  key: LOGGER_KEY,
  defaultState: { minLogLevel: LOG_LEVEL.info },
});
