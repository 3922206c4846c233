/*
 * Checks that a close under way holds its position for that account alone, and that a failed
 * outcome releases it too.
 */
import { expect, it } from 'vitest';
import { closingPositions } from './closingPositions';

it("a position is held until the outcome of its close is there, and another account's of the same number is not", async () => {
  const outcome = Promise.withResolvers<void>();
  const holding = closingPositions.hold('1', '7', outcome.promise);
  const isHeld = () =>
    ['1', '2'].map((accountId) => [
      closingPositions.has(accountId, '7'),
      closingPositions.hasUnanswered(accountId, '7'),
    ]);
  expect(isHeld()).toEqual([
    [true, true],
    [false, false],
  ]);
  // `hold` settles without passing the failure on, so awaiting it does not throw.
  outcome.reject(new Error('Unknown'));
  await holding;
  expect(isHeld()).toEqual([
    [false, false],
    [false, false],
  ]);
});
