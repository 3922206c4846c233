/** The browser opens no window at all, not even right after a tap. */
export class NoWindowError extends Error {}

/** Browsers open a window only right after a tap. */
export const blockedWindow = {
  /** Gets such a tap from the user, and tells whether it came. The app says how. */
  askForTap: async (): Promise<boolean> => false,
};
