import { untracked } from 'mobx';
import { describeDetail, maskSecrets } from '#/logging/describeDetail';
import { LOG_LEVEL, type LogTarget } from '#/logging/logger';
import { loggerState } from './loggerState';

const LEVELS: readonly (string | undefined)[] = Object.values(LOG_LEVEL);

/**
 * Writes log lines to the console. The build says which levels may be written at all, and the developer's
 * choice on this device narrows them further.
 */
export const createConsoleTarget =
  (buildLevel: string | undefined): LogTarget =>
  (level, message, details) =>
    // Whoever logs inside a view or a reaction must not begin to follow what is logged.
    untracked(() => {
      const least = Math.max(LEVELS.indexOf(buildLevel), LEVELS.indexOf(loggerState.minLogLevel));
      if (LEVELS.indexOf(level) < least) return;
      // biome-ignore lint/suspicious/noConsole: this is where the app's log goes
      console[level](maskSecrets(message), ...details.map(describeDetail));
    });
