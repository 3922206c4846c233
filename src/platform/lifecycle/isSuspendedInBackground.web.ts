/** A hidden tab runs on, and its connections with it. */
export const isSuspendedInBackground = (): boolean => false;
