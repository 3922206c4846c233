import { Exact } from '#/features/trading/logic/Exact';

/** Of a target price, before and behind the point together. So many fit into a number without loss. */
export const MAXIMUM_PRICE_DIGITS = 14;

/** A price as plain text, with the instrument's decimals. */
export const writePrice = (price: number | string, digits: number): string =>
  new Exact(price).toFixed(digits);

export const getPriceStep = (digits: number): number => new Exact(10).pow(-digits).toNumber();

const getHighestPrice = (digits: number): string =>
  new Exact(10).pow(MAXIMUM_PRICE_DIGITS).minus(1).div(new Exact(10).pow(digits)).toFixed(digits);

/** What a price field makes of a plain number that was entered. Giving back `previous` refuses it. */
export const fitPriceText = (entered: string, previous: string, digits: number): string => {
  if (entered === '' || entered === '.') return entered;
  if (!/\d/.test(entered)) return previous;
  if (entered.startsWith('-')) return writePrice(getPriceStep(digits), digits);

  const [whole = '', decimals] = entered.split('.');
  if (decimals && decimals.length > digits) return previous;
  const highest = getHighestPrice(digits);
  if (new Exact(entered).greaterThan(highest)) {
    if (digits === 0) return previous;
    // Whoever types on past the last place means the decimals.
    const moved = `${whole.slice(0, -1)}.${whole.slice(-1)}`;
    return decimals === undefined && new Exact(moved).lessThanOrEqualTo(highest) ? moved : highest;
  }
  const trimmed = whole.replace(/^0+(?=\d)/, '') || '0';
  return decimals === undefined ? trimmed : `${trimmed}.${decimals}`;
};
