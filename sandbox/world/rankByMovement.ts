import type { Instrument } from './Instrument.ts';
import { isOfMarket } from './marketTypes.ts';
import { preferOpen } from './preferOpen.ts';
import type { World } from './World.ts';

/** What each ranking looks for in the day's change. What it gives nothing for, it leaves out. */
const RANKINGS = {
  top_gainers: (change: number) => change,
  top_losers: (change: number) => -change,
  most_volatile: (change: number) => Math.abs(change),
};

export type MovementRanking = keyof typeof RANKINGS;

export const movementRankings = Object.keys(RANKINGS) as MovementRanking[];

type Mover = { instrument: Instrument; change: number };

/** The same market at other hours, or as a bet, would fill a ranking with its doubles. */
const withoutMark = (name: string): string => name.replace(/(\.(24H|247|FW))?(_SB)?$/, '');

/** In per cent, from the previous close to the bid. */
const getDailyChange = (instrument: Instrument, now: number): number =>
  (instrument.quote(now).bid / instrument.previousClose(now) - 1) * 100;

/** Those among the names that have moved most since the previous close, the first of them furthest. */
export const rankByMovement = (
  world: World,
  ranking: MovementRanking,
  { names, markets, count }: { names: readonly unknown[]; markets: readonly string[]; count: number },
): Mover[] => {
  const now = world.now();
  const wanted = [...new Set(names)]
    .flatMap((name) => world.find(String(name)) ?? [])
    .filter((instrument) => isOfMarket(instrument, markets));
  const rate = RANKINGS[ranking];
  const ranked = preferOpen(wanted, now)
    .map((instrument) => ({ instrument, change: getDailyChange(instrument, now) }))
    .filter(({ change }) => rate(change) > 0)
    .sort((a, b) => rate(b.change) - rate(a.change));
  const seen = new Set<string>();
  return ranked
    .filter(({ instrument }) => {
      const market = withoutMark(instrument.name);
      return !seen.has(market) && seen.add(market);
    })
    .slice(0, count);
};
