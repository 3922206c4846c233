import { reloadAppAsync } from 'expo';
import { takesUpdates } from './takesUpdates';

/** Starts the whole app again, in the newest code that it has downloaded. */
export const reloadApp = async (): Promise<void> => {
  if (!takesUpdates) return reloadAppAsync();
  const { reloadAsync } = await import('expo-updates');
  return reloadAsync();
};
