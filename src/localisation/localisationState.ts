import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { LOCALISATION_KEY, localisationStore } from '#/state/persisted/storageRegistry';
import type { LanguageOption } from './logic/languages';

type LocalisationState = {
  /** Absent while the app follows the device. */
  selectedLang?: LanguageOption;
  previousLang?: LanguageOption;
};

/** The language that the user chose in the app. Only `localisationActions` changes it. */
export const localisationState = proxyWithStorage<LocalisationState>({
  instance: localisationStore,
  key: LOCALISATION_KEY,
  defaultState: {},
});
