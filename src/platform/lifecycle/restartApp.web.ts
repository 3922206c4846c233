/** A reload would come back to the screen of the present address. */
export const restartApp = async (): Promise<void> => window.location.replace('/');
