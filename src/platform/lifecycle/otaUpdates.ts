import { whenIdle } from '#/platform/loading/whenIdle';
import { appState } from './appState';
import { takesUpdates } from './takesUpdates';

const CHECK_INTERVAL_MS = 300_000;

/** Tells whether newer code has come, or the order to go back to the code of the installed app. */
const downloadUpdate = async (): Promise<boolean> => {
  await whenIdle();
  const { checkForUpdateAsync, fetchUpdateAsync } = await import('expo-updates');
  const { isAvailable, isRollBackToEmbedded } = await checkForUpdateAsync();
  if (!isAvailable && !isRollBackToEmbedded) return false;
  const download = await fetchUpdateAsync();
  return download.isNew || download.isRollBackToEmbedded;
};

/** Tells once when newer code of the app has come and waits for a restart. */
export const onUpdateInstalled = (listener: () => void): (() => void) => {
  if (!takesUpdates) return () => {};
  let isTold = false;
  let checkedAt: number | undefined;

  const check = async (): Promise<void> => {
    if (checkedAt !== undefined && Date.now() - checkedAt < CHECK_INTERVAL_MS) return;
    checkedAt = Date.now();
    try {
      // An update that waits is found again, and a still newer one takes its place.
      if (!(await downloadUpdate()) || isTold) return;
      isTold = true;
      listener();
    } catch {
      // Without a network there is nothing new.
    }
  };

  check();
  return appState.subscribe((status) => {
    if (status === 'active') check();
  });
};
