/*
 * Checks on one list of four categories that open symbols come before closed ones, with the order
 * otherwise kept.
 */
import { expect, it } from 'vitest';
import { putOpenMarketsFirst } from './putOpenMarketsFirst';

it('puts nothing that is closed before anything that is open', () => {
  const categories = [
    { name: 'Forex', symbols: ['EURUSD'] },
    { name: 'Commodities', symbols: ['WTI', 'XAUUSD.247'] },
    { name: 'Indices', symbols: ['US500.247'] },
    { name: 'Bonds', symbols: [] },
  ];
  // Commodities is there twice, as WTI is closed and XAUUSD.247 open; Bonds has no symbols.
  expect(putOpenMarketsFirst(categories, (name) => !name.endsWith('.247'))).toEqual([
    { name: 'Commodities', symbols: ['XAUUSD.247'] },
    { name: 'Indices', symbols: ['US500.247'] },
    { name: 'Forex', symbols: ['EURUSD'] },
    { name: 'Commodities', symbols: ['WTI'] },
  ]);
});
