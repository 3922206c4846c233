import { reloadApp } from './reloadApp';

/** Starts the whole app again, on its first screen. */
export const restartApp = reloadApp;
