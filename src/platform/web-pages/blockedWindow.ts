/** Browsers open a window only right after a tap. */
export const blockedWindow = {
  /** Gets such a tap from the user, and tells whether it came. The app says how. */
  askForTap: async (): Promise<boolean> => false,
};
