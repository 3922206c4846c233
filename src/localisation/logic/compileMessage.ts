import '#/platform/language/pluralRules';
import { IntlMessageFormat } from 'intl-messageformat';

// Only dates and numbers within messages would need it, and the app writes those itself. For the answer a browser loads
// the numbers of all languages.
IntlMessageFormat.resolveLocale = () => undefined;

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
