/*
 * Checks the order, the market filter and the treatment of closed markets in rankByMovement. Each
 * test calls `start` for a world whose clock stands still. It then compares the names that `ask`
 * gets from the ranking with the changes that `changeOf` works out by a separate path, so an error
 * in the ranking's own arithmetic would show.
 */
import { expect, test } from 'vitest';
import { calculateSymbolChange } from '#/features/instruments/logic/dailyChange';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { type MovementRanking, rankByMovement } from './rankByMovement.ts';
import { World } from './World.ts';

const SUNDAY = Date.parse('2026-03-15T12:00:00Z');

const start = (now = TEST_MOMENT) => {
  const world = new World({ instruments: 0, seed: 1, now: () => now });
  /** By the app's own arithmetic, from what it is told of the instrument and its price. */
  const changeOf = (name: string) => {
    const instrument = world.find(name)!;
    return calculateSymbolChange(instrument.describe(now).closePrice!, instrument.quote(now).bid).change;
  };
  const ask = (ranking: MovementRanking, markets = ['All'], count = 100) =>
    rankByMovement(world, ranking, { names: [...world.instruments.keys()], markets, count }).map(
      ({ instrument }) => instrument.name,
    );
  return { world, changeOf, ask };
};

test('the first of the risers has risen most, and each of them less than the one before', () => {
  const { world, changeOf, ask } = start();
  // With ten or more markets open the ranking drops the closed ones, so the extremes are sought
  // among open ones only.
  const openChanges = [...world.instruments.values()]
    .filter(({ terms }) => terms.schedule.isOpen(TEST_MOMENT))
    .map(({ name }) => changeOf(name));
  const risers = ask('top_gainers').map(changeOf);
  const fallers = ask('top_losers').map(changeOf);
  expect([risers.length, fallers.length]).toEqual([100, 100]);
  expect([risers[0], fallers[0]]).toEqual([Math.max(...openChanges), Math.min(...openChanges)]);
  expect(risers).toEqual([...risers].sort((a, b) => b - a));
  // In a falling order the last is the smallest, so this one check proves that all hundred rose.
  expect(risers.at(-1)).toBeGreaterThan(0);
  expect(fallers.at(-1)).toBeLessThan(0);
  const movers = ask('most_volatile').map((name) => Math.abs(changeOf(name)));
  expect(movers).toEqual([...movers].sort((a, b) => b - a));
});

test('a pinned price changes the order, and other markets stay out', () => {
  const { world, ask } = start();
  // Pinned before the first ranking, since each call of `ask` reads the quotes anew.
  world.find('EURUSD')!.pin(2);
  expect(ask('top_gainers', ['FX', 'Commodity'], 3)).toHaveLength(3);
  expect(ask('top_gainers', ['FX', 'Commodity'])[0]).toBe('EURUSD');
  expect(ask('top_gainers', ['Equity'])).not.toContain('EURUSD');
});

test('closed markets are ranked only where hardly any is open', () => {
  const { world, ask } = start(SUNDAY);
  const isOpen = (name: string) => world.find(name)!.terms.schedule.isOpen(SUNDAY);
  expect(ask('most_volatile').every(isOpen)).toBe(true);
  // Fewer than ten open shares make preferOpen hand back the whole list, so this also shows that
  // no open share is among those ranked.
  expect(ask('most_volatile', ['Equity']).some(isOpen)).toBe(false);
});
