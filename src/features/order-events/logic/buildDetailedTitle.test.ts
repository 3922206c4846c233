/*
 * Checks, with the English texts, which title a refusal gets from its reject reason, its reason
 * and the linked order. The last test walks through the whole phrase table, so a phrase added
 * without a row fails there.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { buildDetailedTitle } from './buildDetailedTitle';
import { reasonReasonContent as phrases } from './reasonReasonContent';

const messages = localeMap.en.common.toast.reject.message;
const gold = { name: 'XAUUSD', minOrderSize: 0.01, maxOrderSize: 1500 };

/**
 * The order id 7310455 contains the digits 104, itself a known code, so matching parts of numbers
 * would show up as a wrong title.
 */
const titleOf = (rejectReason?: string, reason?: string, { linkedOrderId = 0, isSpreadBet = false } = {}) =>
  buildDetailedTitle(rejectReason, reason, 7310455, linkedOrderId, '5001', gold, messages, isSpreadBet);

// Where a code is named, other numbers do not count: "Order 101. Error code: 703" is read as 703
// alone. Texts without a known code or phrase, such as code 205, come back as they are.
it.each([
  ['Error code: 104', 'No liquidity at requested price (104).'],
  ['Error code: 603', 'Internal error. Please contact support (603).'],
  ['Error code: 317', "Your order 7310455 can't execute. Please contact support (317)"],
  ['Refused (802)', "Your order 7310455 can't execute. Please contact support (802)"],
  ['Error code: 401', 'Your account 5001 is currently inactive. Please contact support (401).'],
  [
    'Order 7310455 rejected. Error code: 318',
    "Your order 7310455 can't execute. Position has already been liquidated (318).",
  ],
  [
    `Order 101. Error code: 703. ${phrases.optionTradingNotAllowed}`,
    'Your account 5001 can only close trades now. Please contact support (703).',
  ],
  ['Order 1010 at 1.104 or 101.5', 'Order 1010 at 1.104 or 101.5'],
  ['Error code: 205', 'Error code: 205'],
  [`${phrases.minOrderSize} 0.01`, 'The lot size is too small. Minimum is 0.01'],
  [`${phrases.maxOrderSize} 1500`, 'The lot size is too large. Maximum is 1500'],
  [undefined, ''],
])('reads "%s" as "%s"', (rejectReason, title) => {
  expect(titleOf(rejectReason)).toBe(title);
});

it('speaks of stakes on a spread-bet account', () => {
  const title = titleOf(phrases.tradeSizeMustBeAnIncrement, undefined, { isSpreadBet: true });
  expect(title).toBe('Stake size must be a multiplier of 0.01');
});

it('says nothing of a wrong direction without the position', () => {
  const { wrongClosingOrderDirection: direction, quoteUnavailable } = phrases;
  // The row for the direction applies but has an empty title, and it still ends the search before
  // the quote phrase is reached.
  expect(titleOf(direction, quoteUnavailable)).toBe('');
  expect(titleOf(direction, '', { linkedOrderId: 7001 })).toBe('Wrong closing order direction for 7001.');
});

it('has words for every phrase, in the one field that carries it', () => {
  const untold = Object.values(phrases).filter((phrase) => {
    const text = `#1 ${phrase}`;
    const titles = [titleOf(text, '', { linkedOrderId: 1 }), titleOf('', text)];
    // In the field that no row searches, a phrase yields itself or an empty title. A brace would
    // be a placeholder left unfilled.
    return titles.filter((title) => title && title !== text && !title.includes('{')).length !== 1;
  });
  expect(untold).toEqual([]);
});
