import type { Instrument } from '../world/Instrument.ts';
import { isOfMarket } from '../world/marketTypes.ts';
import { SPREAD_BET_MARK } from '../world/spreadBets.ts';
import type { World } from '../world/World.ts';
import type { Issue } from './Article.ts';

export type Selection = {
  /** The instruments that the reader is offered; none: whatever there is. */
  listed: readonly string[];
  tags: readonly string[];
  markets: readonly string[];
  count: number;
};

const ALL = 'All';

/** The issue's instruments under the names that the reader has for them. */
export const nameSymbols = ({ article }: Issue, listed: readonly string[]): string[] => {
  const names = new Set(listed);
  if (names.size === 0) return [...article.symbols];
  return article.symbols.flatMap((name) => {
    const bet = `${name}${SPREAD_BET_MARK}`;
    if (names.has(name)) return name;
    return names.has(bet) ? bet : [];
  });
};

/** How near two instruments are: 0 for strangers. */
const relate = (wanted: Instrument, other: Instrument): number => {
  const one = wanted.terms.underlying ?? wanted;
  if (one === other) return 3;
  const assets = ({ terms }: Instrument) =>
    [terms.baseCurrency, terms.quoteCurrency].filter((code) => terms.baseCurrency && code !== 'USD');
  if (assets(one).some((code) => assets(other).includes(code))) return 2;
  return one.terms.subCategory === other.terms.subCategory ? 1 : 0;
};

/** How much an issue is about the instruments given. */
export const measureRelation = (world: World, { article }: Issue, names: readonly string[]): number => {
  const find = (name: string) => world.find(name) ?? [];
  const own = article.symbols.flatMap(find);
  return Math.max(0, ...names.flatMap(find).flatMap((wanted) => own.map((each) => relate(wanted, each))));
};

/** The issues with the highest marks, the newest first. Those marked 0 are left out. */
export const selectNews = (
  world: World,
  issues: readonly Issue[],
  { listed, tags, markets, count }: Selection,
  mark: (issue: Issue) => number = () => 1,
): Issue[] =>
  issues
    .filter(
      (issue) =>
        nameSymbols(issue, listed).length > 0 &&
        (tags.includes(ALL) || issue.article.tags.some((tag) => tags.includes(tag))) &&
        issue.article.symbols.some((name) => isOfMarket(world.find(name)!, markets)),
    )
    .map((issue) => ({ issue, marks: mark(issue) }))
    .filter(({ marks }) => marks > 0)
    .sort((a, b) => b.marks - a.marks || b.issue.time - a.issue.time)
    .slice(0, count)
    .map(({ issue }) => issue)
    .sort((a, b) => b.time - a.time);
