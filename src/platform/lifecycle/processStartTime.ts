/** What the phones' engine adds to `performance`. */
type StartupTiming = { rnStartupTiming?: { startTime?: number | null } };

/** When the engine began to load the app, in milliseconds since the epoch: phones tell nothing earlier. */
export const getProcessStartTime = async (): Promise<number> => {
  const startedAt = (performance as StartupTiming).rnStartupTiming?.startTime;
  if (!startedAt) throw new Error('The phone does not tell when the app started');
  return Date.now() - performance.now() + startedAt;
};
