import '#/platform/language/pluralRules';
import { IntlMessageFormat } from 'intl-messageformat';

// The library asks which locales the engine can format numbers in, and an engine loads those of all languages for that.
// The app's languages are known to every one.
IntlMessageFormat.resolveLocale = (locales) =>
  new Intl.Locale(typeof locales === 'string' ? locales : locales[0]!);

const compiled = new Map<string, IntlMessageFormat>();

/** Takes a message apart, once. Throws when its syntax is broken. */
export const compileMessage = (text: string, language: string): IntlMessageFormat => {
  // Only plural forms depend on the language, and they do not depend on the region.
  const [languageCode = language] = language.split('-', 1);
  const id = `${languageCode} ${text}`;
  const message =
    compiled.get(id) ?? new IntlMessageFormat(text, languageCode, undefined, { ignoreTag: true });
  compiled.set(id, message);
  return message;
};
