import { expect, it } from 'vitest';
import { readNumber } from './numericInput';
import { resolveSeparators } from './separators';

const read = (locale: string, text: string, decimalPlaces?: number, marketPrice?: number) => {
  const { fault, plain } = readNumber(text, {
    separators: resolveSeparators({ enabled: true }, locale),
    decimalPlaces,
    marketPrice,
  });
  return fault ?? plain;
};

it.each([
  ['en', '3,900.50', 2, '3900.50'],
  ['de', '3,900.50', 2, '3900.50'],
  ['en', '3.900,50', 2, '3900.50'],
  ['en', '70,000', 2, '70000'],
  ['de', '70.000', 0, '70000'],
  ['en', '1,234,567', 5, '1234567'],
  ['en', '1.234.567', 5, '1234567'],
  ['en', '0,5', 2, '0.5'],
  ['en', '0,125', 3, '0.125'],
  ['de', '1.08513', 5, '1.08513'],
  // As the app writes prices of so many decimals.
  ['en', '139.953', 3, '139.953'],
  ['de', '139,953', 3, '139.953'],
  // The other sign, or groups?
  ['en', '139,953', 3, 'ambiguous'],
  ['de', '1.085', 5, 'ambiguous'],
  ['de', '1.085', undefined, 'ambiguous'],
  // Decimals that the field does not have, or the groups of another language?
  ['en', '70.000', 2, 'ambiguous'],
  ['en', '70.000', 0, 'ambiguous'],
  ['en', '70.125', 2, '70.125'],
  ['en', '1.000', 5, '1.000'],
  ['en', '12.050', 1, '12.050'],
  // What the message for these advises.
  ['en', '139,9530', 3, '139.9530'],
  ['en', '139953', 3, '139953'],
  ['en', "12'345.5", 2, '12345.5'],
  ['en', '12\u202F345,5', 2, '12345.5'],
  ['de', '12’345', 2, '12345'],
  ['ar', '\u200F١٬٢٣٤٫٥', 2, '1234.5'],
  ['ar', '٢٫٥٠٠', 3, '2.500'],
  ['th', '๑๒.๕', 2, '12.5'],
  ['en', ' −5\n', 2, '-5'],
  ['en', '2.', 2, '2.'],
  ['en', ',5', 2, '.5'],
  ['en', '', 2, ''],
  ['en', '-', 2, '-'],
])('%s: "%s" with %s decimals is %s', (locale, text, decimalPlaces, expected) => {
  expect(read(locale, text, decimalPlaces)).toBe(expected);
});

it.each([
  '1x2',
  '1.2.3',
  '139.953,',
  '1..5',
  '1-2',
  '1 2',
  '1,2,3',
  '1,34.50',
  '1e1',
  '0x10',
  '5-',
  '1234567890.123456',
])('"%s" is no number', (text) => expect(read('en', text)).toBe('unreadable'));

it.each([
  ['en', '139,953', 3, 154, '139.953'],
  ['de', '139.953', 3, 154, '139.953'],
  ['en', '70,000', 3, 68_500, '70000'],
  ['en', '70.000', 0, 68_500, '70000'],
  // Too many decimals, for the field to refuse.
  ['en', '318,255', 2, 289, '318.255'],
  // In the form of another language, far from the market. Something was typed too much, or taken away.
  ['en', '1.085,13', 5, 1.08, 'unreadable'],
  ['en', '70,00', 2, 68_500, 'unreadable'],
  ['de', '70.00', 2, 68_500, 'unreadable'],
  ['en', '318,25', 2, 289, '318.25'],
  ['en', '10000,5', 2, 68_500, '10000.5'],
  ['en', '300000,5', 2, 68_500, '300000.5'],
  // Nobody loses a digit and has more than the market.
  ['en', '2,50', 5, 0.17, '2.50'],
  // There are no thousands in it.
  ['en', '0,25', 2, 289, '0.25'],
  ['en', ',', 2, 289, '.'],
  // In the language's own form a price stays what it says.
  ['en', '70,000', 2, 1.08, '70000'],
  ['en', '1.085', 3, 154, '1.085'],
  ['en', '70.00', 2, 68_500, '70.00'],
  // Neither reading is near.
  ['en', '139,953', 3, 2, 'ambiguous'],
  ['en', '139,953', 3, 1500, 'ambiguous'],
  ['en', '139,953', 3, undefined, 'ambiguous'],
  ['en', '1,234.5', 2, 1.2, '1234.5'],
])(
  '%s: "%s" with %s decimals at a market of %s is %s',
  (locale, text, decimalPlaces, marketPrice, expected) =>
    expect(read(locale, text, decimalPlaces, marketPrice)).toBe(expected),
);
