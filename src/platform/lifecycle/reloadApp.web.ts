/**
 * Loads the present address anew, so people stay on their screen.
 */
export const reloadApp = async (): Promise<void> => window.location.reload();
