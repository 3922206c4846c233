/*
 * Follows queries through readTrend and rankByTrend, from the defaults and the market filter to
 * the names that come out.
 */
import { expect, test } from 'vitest';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { rankByTrend, readTrend } from './rankByTrend.ts';
import { World } from './World.ts';

test('each filter has a ranking of its own, of twenty names that the caller knows', () => {
  const world = new World({ instruments: 0, seed: 1, now: () => TEST_MOMENT });
  const ask = (query: Record<string, string>, names = [...world.instruments.keys()]) =>
    rankByTrend(world, names, readTrend(query)!);
  const categories = (symbol_types: string) =>
    new Set(ask({ symbol_types }).map((name) => world.find(name)?.terms.category));
  const rankings = [
    ask({}),
    ask({ rank_by: 'traders' }),
    ask({ period: '1_hour' }),
    ask({ symbol_types: 'Equity' }),
  ];
  // String joins each ranking in its order, so two rankings of the same names in another order
  // still count as different.
  expect(new Set(rankings.map(String)).size).toBe(4);
  for (const ranking of rankings) expect(new Set(ranking).size).toBe(20);
  // The client's plus arrives as itself or as a blank.
  for (const types of ['FX+CryptoCurrency', 'FX CryptoCurrency']) {
    expect(categories(types)).toEqual(new Set(['Forex', 'Crypto']));
  }
  // The bet passes because rankByRelevance tries each name with the mark too, while a name outside
  // the catalogue is dropped before it is looked up.
  expect(ask({}, ['EURUSD_SB', 'NOTHING'])).toEqual(['EURUSD_SB']);
  expect(readTrend({ period: 'a week' })).toBeUndefined();
});
