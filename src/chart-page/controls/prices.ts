import { isPrice } from '../bars/mergeBars';

const PLAIN_NUMBER = /^\d*\.?\d*(?:e-?\d+)?$/;

/**
 * The price in a field of a message, if it holds one. The app writes prices plainly, whatever the user's separators
 * are, so any other text is no price: "1,085" read as 1 or as 1085 would draw a line at a level that nobody chose.
 */
export function readPrice(value: unknown): number | undefined {
  const price = typeof value === 'string' && PLAIN_NUMBER.test(value) ? Number(value) : value;
  return isPrice(price) ? price : undefined;
}

/** The nearest price that the instrument can have. */
export const roundPrice = (value: number, digits: number): number =>
  Number(Math.max(value, 10 ** -digits).toFixed(digits));
