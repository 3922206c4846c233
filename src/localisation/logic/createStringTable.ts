import { formatMessage } from './formatMessage';
import { messageArguments } from './messageArguments';
import type { Messages, MessageValue, MessageValues, StringTable } from './messageTypes';

type Table = { [name: string]: unknown };
type Names = readonly (string | readonly string[])[];

const nameValues = (names: Names, values: readonly (MessageValue | MessageValues)[]): MessageValues =>
  Object.assign(
    {},
    ...names.map((name, index) => (Array.isArray(name) ? values[index] : { [`${name}`]: values[index] })),
  );

/** Texts of a screen that nobody opens cost nothing. */
const defineLazily = (table: Table, name: string, create: () => unknown): void => {
  const attributes = { configurable: true, enumerable: true };
  Object.defineProperty(table, name, {
    ...attributes,
    get: () => {
      const value = create();
      Object.defineProperty(table, name, { ...attributes, value, writable: true });
      return value;
    },
  });
};

/**
 * The texts of one language in the form in which screens read them. English decides which there are, and has those
 * that the language lacks.
 */
export const createStringTable = (language: string, messages: Messages, english: Messages): StringTable => {
  const toEntry = (text: string, ownLanguage: string, path: string): unknown => {
    const names: Names | undefined = (messageArguments as Record<string, Names>)[path];
    return names
      ? (...values: MessageValue[]) => formatMessage(text, ownLanguage, nameValues(names, values)) ?? text
      : text;
  };
  const createTable = (own: Messages, source: Messages, parent: string): Table => {
    const table: Table = {};
    for (const [name, original] of Object.entries(source)) {
      const path = `${parent}${name}`;
      const entry = own[name];
      if (typeof original === 'string') {
        table[name] =
          typeof entry === 'string' ? toEntry(entry, language, path) : toEntry(original, 'en', path);
      } else {
        defineLazily(table, name, () =>
          createTable(typeof entry === 'object' ? entry : {}, original, `${path}.`),
        );
      }
    }
    return table;
  };
  return createTable(messages, english, '') as StringTable;
};
