import '#/platform/language/pluralRules';
import { IntlMessageFormat } from 'intl-messageformat';

const { resolveLocale } = IntlMessageFormat;
// The library asks in which languages numbers can be written, and a browser loads those of all languages for that. The
// phones' engine has no locales, which the library knows.
IntlMessageFormat.resolveLocale = (locales) =>
  typeof Intl.Locale === 'undefined' ? resolveLocale(locales) : new Intl.Locale([locales].flat()[0]!);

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
