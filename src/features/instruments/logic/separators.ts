import { findAppLocale } from '#/localisation/logic/localeCodes';
import {
  DEFAULT_SEPARATORS_LOCALIZATION,
  type NumberPunctuationConfig,
  type Separators,
} from '#/network/feature-flags/flagPayloads';

/** The flag's payload as it may arrive: the service checks nothing inside it. */
export type PunctuationConfig = Partial<NumberPunctuationConfig> | null | undefined;

export const DEFAULT_SEPARATORS: Separators = { decimalSeparator: '.', thousandSeparator: ',' };

export const isPunctuationEnabled = (config: PunctuationConfig): boolean => config?.enabled === true;

/** With any other pair a number could be read as a different one. */
const isUsable = (separators: Partial<Separators> | undefined): separators is Separators =>
  typeof separators?.decimalSeparator === 'string' &&
  typeof separators.thousandSeparator === 'string' &&
  /^[^\d\s-]$/.test(separators.decimalSeparator) &&
  /^[^\d-]?$/.test(separators.thousandSeparator) &&
  separators.decimalSeparator !== separators.thousandSeparator;

/** The separators of a language. While the punctuation is off, every language has those of English. */
export const resolveSeparators = (config: PunctuationConfig, locale: string): Separators => {
  if (!isPunctuationEnabled(config)) return DEFAULT_SEPARATORS;
  const table = config?.localization ?? DEFAULT_SEPARATORS_LOCALIZATION;
  const separators = table[locale] ?? table[findAppLocale(locale) ?? locale.split('-')[0]!];
  return isUsable(separators) ? separators : DEFAULT_SEPARATORS;
};

/** Writes a plain number, also a half-typed one such as "1234.", with these separators. */
export const applyLocaleSeparators = (plain: string, separators: Separators): string => {
  const point = plain.indexOf('.');
  const firstDigit = plain.startsWith('-') ? 1 : 0;
  let end = point < 0 ? plain.length : point;
  let rest = point < 0 ? '' : separators.decimalSeparator + plain.slice(point + 1);
  for (; end - firstDigit > 3; end -= 3) {
    rest = separators.thousandSeparator + plain.slice(end - 3, end) + rest;
  }
  return plain.slice(0, end) + rest;
};
