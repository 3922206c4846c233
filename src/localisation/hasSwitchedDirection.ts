import { deviceLocales } from '#/platform/language/deviceLocales';
import { localisationState } from './localisationState';
import type { LanguageOption } from './logic/languages';

/** Whether a language runs the other way than the one in use, so that the app has to start again for it. */
export const hasSwitchedDirection = ({ isRTL }: LanguageOption): boolean =>
  isRTL !== (localisationState.selectedLang ?? deviceLocales.getFirst()).isRTL;
