/** When the page was opened, in milliseconds since the epoch. */
export const getProcessStartTime = async (): Promise<number> => performance.timeOrigin;
