/*
 * Compares the message file of each language with the English one, and the English one with
 * `messageArguments`. `read` flattens a JSON file into a map from dotted key to text, and
 * `describeValues` compiles a text and reduces it to one line naming its values, so that two texts
 * are compared as plain strings. Most tests gather the offending entries and expect an empty list,
 * so a failure prints the keys at fault.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { compileMessage } from './compileMessage';
import { appSupportedLocales } from './localeCodes';
import { messageArguments } from './messageArguments';
import type { Messages } from './messageTypes';

const FOLDER = new URL('../messages/', import.meta.url);

/**
 * `path` carries the groups passed so far with a dot at the end: `{ common: { today: 'Today' } }`
 * becomes `['common.today', 'Today']`. An empty group leaves no entry.
 */
const flatten = (messages: Messages, path = ''): [string, string][] =>
  Object.entries(messages).flatMap(([name, entry]): [string, string][] =>
    typeof entry === 'string' ? [[path + name, entry]] : flatten(entry, `${path}${name}.`),
  );

const read = (language: string) =>
  new Map(flatten(JSON.parse(readFileSync(new URL(`${language}.json`, FOLDER), 'utf8'))));

type Element = ReturnType<ReturnType<typeof compileMessage>['getAst']>[number];

const SELECT = 5;
/**
 * An element of any other type is listed as "a format in …", because values are to be formatted
 * before they reach a message.
 */
const TYPES_WITHOUT_FORMATS = [0, 1, SELECT, 6];

/** The values of a message, with the cases by which words are chosen. Plural forms are each language's own. */
const listValues = (elements: readonly Element[]): string[] =>
  elements.flatMap((element) => {
    if (!TYPES_WITHOUT_FORMATS.includes(element.type)) return [`a format in ${JSON.stringify(element)}`];
    // An element without options counts only if it stands for a value; plain words add nothing, as
    // they differ between languages.
    if (!('options' in element)) return element.type === 1 ? [element.value] : [];
    // Sorted, since a translation may list its cases in another order: cases `sell`, `other` and
    // `buy` of `side` give `side: buy,other,sell`.
    const cases = element.type === SELECT ? `: ${Object.keys(element.options).sort().join()}` : '';
    // The texts inside the cases are searched too, for a value may occur in only one of them.
    return [
      `${element.value}${cases}`,
      ...Object.values(element.options).flatMap(({ value }) => listValues(value)),
    ];
  });

/**
 * A translation may repeat a value or move it within the sentence, so duplicates and order are
 * dropped. The last test splits the result at the same '; '.
 */
const describeValues = (text: string, language: string): string =>
  [...new Set(listValues(compileMessage(text, language).getAst()))].sort().join('; ');

const english = read('en');

it('there is a file for each language', () => {
  expect(readdirSync(FOLDER).sort()).toEqual(appSupportedLocales.map((tag) => `${tag}.json`).sort());
});

describe.each(appSupportedLocales)('the messages in "%s"', (language) => {
  const messages = read(language);

  it('are those of English, with the same values and cases', () => {
    // This walks only the keys that the language has; a key that is missing shows in the
    // comparison of keys below.
    const differing = [...messages].filter(
      ([key, text]) => describeValues(text, language) !== describeValues(english.get(key) ?? '', 'en'),
    );
    expect([...messages.keys()].sort()).toEqual([...english.keys()].sort());
    expect(differing).toEqual([]);
  });

  it('have words wherever English has, and no whole sentence left in English', () => {
    // Drops everything from the first brace to the last, then looks for three lowercase words in a
    // row, each after a space. 'Could not sign in' counts as a sentence, 'Market closed' does not.
    const isSentence = (text: string) => /( [a-z]+){3}/.test(text.replace(/\{.*\}/s, ''));
    const untranslated = [...english].filter(([key, text]) => {
      const own = messages.get(key) ?? '';
      // A short text may equal the English one, as names do. A blank text is accepted only where
      // the English one is exactly the same.
      return own === text ? language !== 'en' && isSentence(text) : own.trim() === '';
    });
    expect(untranslated).toEqual([]);
  });

  it('let no line break before an ellipsis, which would stand on a line of its own', () => {
    expect([...messages].filter(([, text]) => text.includes(' …'))).toEqual([]);
  });

  it('have no link among other words, where it could not be moved to another domain', () => {
    const links = [...messages].filter(([, text]) => /https?:/.test(text));
    // Without this, the next check would also pass if no link were found at all.
    expect(links.length).toBeGreaterThan(0);
    expect(links.filter(([, text]) => !/^https:\/\/\S+$/.test(text))).toEqual([]);
  });
});

it('every function names the values that its message has', () => {
  // Cases are cut off, so `side: buy,sell` counts as `side`, and values beginning with
  // `highlighted` must not be among the names. A message without values gives an empty string,
  // which equals an empty list of names once joined.
  const differing = Object.entries(messageArguments).filter(([key, names]) => {
    const values = describeValues(english.get(key) ?? '', 'en')
      .split('; ')
      .map((value) => value.replace(/:.*/, ''))
      .filter((value) => !value.startsWith('highlighted'));
    return names.flat().sort().join() !== values.sort().join();
  });
  expect(differing).toEqual([]);
});
