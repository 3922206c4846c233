import { readLocalisationFlags } from '#/localisation/readLocalisationFlags';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';

/** Where the user chooses the language: in the app, in the phone's settings, or nowhere. */
export const getLanguageChoice = (): 'app' | 'phone' | undefined => {
  const [localisationOn, , appLocalisationOn] = readLocalisationFlags();
  if (appLocalisationOn) return 'app';
  return localisationOn ? 'phone' : undefined;
};

/** Never fails. */
export const openLanguageSettings = async ({
  appNavigationStore,
}: {
  readonly appNavigationStore: Pick<AppNavigationStore, 'openLanguageSettings'>;
}): Promise<void> => {
  try {
    await appNavigationStore.openLanguageSettings();
  } catch (error) {
    logger.error('[openLanguageSettings] The phone has no such settings', error);
  }
};
