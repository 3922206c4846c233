import { reloadAppAsync } from 'expo';

/** Starts the whole app again. */
export const reloadApp = (): Promise<void> => reloadAppAsync();
