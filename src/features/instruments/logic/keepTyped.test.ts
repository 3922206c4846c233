import { expect, it } from 'vitest';
import { keepTyped, readTyped, type TypedText } from './keepTyped';
import { resolveSeparators } from './separators';

/** Each step is the text that the field gets. Gives what it shows then, and what it reads. */
const enter = (locale: string, decimalPlaces: number, steps: readonly string[]) => {
  const field = { separators: resolveSeparators({ enabled: true }, locale), decimalPlaces };
  const typed = steps.reduce<TypedText>((before, text) => keepTyped(text, before, field), { text: '' });
  const { fault, plain } = readTyped(typed, field);
  return [typed.text, fault ?? plain];
};

it.each([
  ['en', 2, ['70,000', '70,00'], '7000', '7000'],
  ['en', 2, ['70,000', '70,0000'], '700000', '700000'],
  ['de', 2, ['35.973,77', '35973,77', '3597,77'], '3597,77', '3597.77'],
  ['en', 2, ['1.234.567', '1.234.56'], '123456', '123456'],
  // Key by key, up to the next group and beyond.
  ['en', 2, ['1,234', '1,234,', '1,234,5'], '12345', '12345'],
  // A quick hand gives two keys at once.
  ['en', 2, ['1,234', '1,234,5'], '1,234,5', 'unreadable'],
  // The last digits typed over, or another number pasted? Until the sign has gone, nobody knows.
  ['en', 0, ['12,000', '12,0', '12,00'], '12,00', 'unreadable'],
  ['en', 2, ['70,000', '70,55'], '70,55', 'unreadable'],
  ['en', 2, ['70,000', '70,5', '70,50', '70,500'], '70,500', '70500'],
  ['en', 2, ['70,000', '5', '5,5'], '5,5', '5.5'],
  ['en', 2, ['70,000', '5,5'], '5,5', '5.5'],
  ['en', 2, ['70,000', '70,55', '7055'], '7055', '7055'],
  // The sign may have grouped, so it does not lead decimals a key later, but for what the message advises.
  ['en', 3, ['70,000', '70,00'], '70,00', 'ambiguous'],
  ['en', 3, ['70,000', '70,00', '70,0'], '70,0', 'ambiguous'],
  ['en', 3, ['139,953', '139,9530'], '139,9530', '139.9530'],
  ['en', 3, ['139,953', '139,90'], '139,90', 'ambiguous'],
  ['en', 3, ['70,000', '70,0', '70,05'], '70,05', 'ambiguous'],
  ['en', 3, ['139,950', '139,9550'], '139,9550', 'ambiguous'],
  ['en', 3, ['139,953', '139,953x', '139,95'], '139,95', 'ambiguous'],
  // A 0 too many and a backspace: the language's own sign for decimals is in no doubt any more.
  ['en', 2, ['1.50', '1.500'], '1.500', 'ambiguous'],
  ['en', 2, ['1.50', '1.500', '1.50'], '1.50', '1.50'],
  ['de', 2, ['1,00', '1,000', '1,00', '1,0'], '1,0', '1.0'],
  // A sign that leads decimals goes on doing so.
  ['en', 5, ['1.234', '1.234.', '1.234'], '1.234', '1.234'],
  ['en', 2, ['1,234', '1,234x', '1,234'], '1,234', '1234'],
  ['en', 2, ['1234', '1234 '], '1234 ', '1234'],
  ['en', 2, ['1234', '12x34'], '12x34', 'unreadable'],
])('%s, %s decimals: %j', (locale, decimalPlaces, steps, text, number) =>
  expect(enter(locale, decimalPlaces, steps)).toEqual([text, number]),
);
