import { Exact } from '#/features/trading/logic/Exact';

/** Of a target price, before and behind the point together. So many fit into a number without loss. */
export const MAXIMUM_PRICE_DIGITS = 14;

/** A price as plain text, with the instrument's decimals. */
export const writePrice = (price: number | string, digits: number): string =>
  new Exact(price).toFixed(digits);

export const getPriceStep = (digits: number): number => new Exact(10).pow(-digits).toNumber();
