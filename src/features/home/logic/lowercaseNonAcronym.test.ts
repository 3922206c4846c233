import { expect, it } from 'vitest';
import { lowercaseNonAcronym } from './lowercaseNonAcronym';

it.each([
  ['Currency indices', 'en', 'currency indices'],
  ['ETFs', 'en', 'ETFs'],
  ['Índices', 'es', 'índices'],
  ['Rohstoffe', 'de', 'Rohstoffe'],
])('%s (%s) is %s within a sentence', (name, locale, expected) => {
  expect(lowercaseNonAcronym(name, locale)).toBe(expected);
});
