/*
 * Checks the money at a protection for a buy and a sell, on both sides of the open price.
 */
import { expect, test } from 'vitest';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { getRiskReward } from './getRiskReward';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
/**
 * A buy's reward at 1.11 is 0.005 × 0.5 × 100,000 × 0.92 = 230, and its risk at 1.1025 is -0.0025
 * × 46,000 = -115.
 */
const position = { openPrice: 1.105, volume: 0.5, lotSize: 100_000, conversionRate: 0.92 };

test.each([
  ['a buy', 'risk', 1.1025, -115, BUY],
  ['a buy', 'risk', 1.106, 0, BUY],
  ['a buy', 'reward', 1.11, 230, BUY],
  ['a buy', 'reward', 1.1, 0, BUY],
  ['a sell', 'risk', 1.1075, -115, SELL],
  ['a sell', 'risk', 1.104, 0, SELL],
  ['a sell', 'reward', 1.1, 230, SELL],
  ['a sell', 'reward', 1.11, 0, SELL],
  ['a sell', 'reward', 1.105, 0, SELL],
  ['a sell', 'reward', 0, 0, SELL],
] as const)('%s at 1.105: the %s at %d is %d', (_, type, price, amount, side) => {
  expect(getRiskReward({ ...position, side, type, price })).toBe(amount);
});
