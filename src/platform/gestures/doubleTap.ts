/** The second half of a double tap comes sooner than that. */
export const DOUBLE_TAP_MS = 500;

/** Whether a press now was meant for what was there before `time`, which is by `performance.now()`. */
export const isTooSoonAfter = (time: number): boolean => performance.now() - time < DOUBLE_TAP_MS;
