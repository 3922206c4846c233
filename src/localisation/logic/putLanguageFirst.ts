import { LANGUAGES, type LanguageName } from './languages';

/** The languages to choose from, beginning with the one in use. */
export const putLanguageFirst = (name: LanguageName): LanguageName[] => [
  name,
  ...Object.values(LANGUAGES).filter((other) => other !== name),
];
