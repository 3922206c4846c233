import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';

/** More do not fit beside the currency. */
const MOST_DIGITS = 9;

/**
 * The whole amount in a field after a change: digits, and behind them the point that the user has typed. Without the
 * point, the keys of 10.5 would make 105.
 */
export const readTypedAmount = (
  text: string,
  previous: string,
  formatter: Pick<NumericFormatterStore, 'canonicalizeKeyboardInput'>,
): string => {
  const plain = formatter.canonicalizeKeyboardInput(text, previous).replace('-', '');
  const [whole = '', decimals] = plain.split('.');
  const digits = whole.replace(/^0+(?=\d)/, '');
  if (digits.length > MOST_DIGITS) return previous;
  return decimals === undefined ? digits : `${digits || '0'}.`;
};
