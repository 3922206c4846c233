import { runInAction } from 'mobx';
import { loggerState } from '#/features/diagnostics/stores/loggerState';
import type { LogLevel } from '#/logging/logger';

/** Holds for this device from now on. */
export const setMinLogLevel = (level: LogLevel): void =>
  runInAction(() => {
    loggerState.minLogLevel = level;
  });
