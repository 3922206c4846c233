import { reloadAppAsync } from 'expo';

/** Starts the whole app again. */
export const reloadApp = (): void => {
  reloadAppAsync();
};
