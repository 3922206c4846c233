/** A phone soon stops an app that nobody sees, and leaves its connections dead without a word. */
export const isSuspendedInBackground = (): boolean => true;
