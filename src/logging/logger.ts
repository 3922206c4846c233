/** From the least to the most important. */
export const LOG_LEVEL = { debug: 'debug', info: 'info', warn: 'warn', error: 'error' } as const;

export type LogLevel = keyof typeof LOG_LEVEL;

/** Receives every log line. A message begins with the name of the class or component in square brackets. */
export type LogTarget = (level: LogLevel, message: string, details: readonly unknown[]) => void;

let target: LogTarget = () => {};

export const setLogTarget = (next: LogTarget): void => {
  target = next;
};

const writeAt =
  (level: LogLevel) =>
  (message: string, ...details: unknown[]): void =>
    target(level, message, details);

/** The one logger of the app. It is silent until start-up gives it a target. */
export const logger = {
  debug: writeAt('debug'),
  info: writeAt('info'),
  warn: writeAt('warn'),
  error: writeAt('error'),
};
