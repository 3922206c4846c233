import { runInAction } from 'mobx';
import { convertSystemLocaleAsSelectedLang } from './convertSystemLocaleAsSelectedLang';
import { getPreferredLocale } from './getPreferredLocale';
import { localisationState } from './localisationState';
import { type LanguageName, type LanguageOption, langCodeToLanguageName } from './logic/languages';
import { readLocalisationFlags } from './readLocalisationFlags';

export const localisationActions = {
  /** All that it takes to change the language: whoever shows texts follows. */
  setAppLocalisation: (language: LanguageOption): void =>
    runInAction(() => {
      const { selectedLang } = localisationState;
      localisationState.previousLang = selectedLang?.languageTag
        ? selectedLang
        : convertSystemLocaleAsSelectedLang();
      localisationState.selectedLang = language;
    }),

  /** The name of the language in force, whether it was chosen or is the device's. */
  getSelectedLanguageName: (): LanguageName => {
    const { locale } = getPreferredLocale(...readLocalisationFlags(), localisationState.selectedLang);
    return langCodeToLanguageName(locale.languageTag);
  },
};
