import { expect, it } from 'vitest';
import { closingPositions } from './closingPositions';

it("a position is held until the outcome of its close is there, and another account's of the same number is not", async () => {
  const outcome = Promise.withResolvers<void>();
  const holding = closingPositions.hold('1', '7', outcome.promise);
  const isHeld = () => [closingPositions.has('1', '7'), closingPositions.has('2', '7')];
  expect(isHeld()).toEqual([true, false]);
  outcome.reject(new Error('Unknown'));
  await holding;
  expect(isHeld()).toEqual([false, false]);
});
