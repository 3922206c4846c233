import { getMessages } from './languageData';
import { createStringTable } from './logic/createStringTable';
import { type AppLocale, findAppLocale, LOCALE_MAP_CODES } from './logic/localeCodes';
import type { StringTable } from './logic/messageTypes';

const tables = new Map<AppLocale, StringTable>();

/** One table for each language, whoever asks. English stands in for one that a browser has yet to fetch. */
const getTable = (language: AppLocale): StringTable => {
  const messages = getMessages(language);
  if (!messages) return getTable('en');
  const table = tables.get(language) ?? createStringTable(language, messages, getMessages('en')!);
  tables.set(language, table);
  return table;
};

/** The texts of the screens by language code. Each table is built when it is first read. */
export const localeMap = Object.defineProperties(
  {},
  Object.fromEntries(
    LOCALE_MAP_CODES.map((code) => [
      code,
      { enumerable: true, get: () => getTable(findAppLocale(code) ?? 'en') },
    ]),
  ),
) as Readonly<Record<string, StringTable | undefined>> & { readonly en: StringTable };
