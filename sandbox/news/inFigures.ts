/*
 * Writes the report on one instrument from a fixed template. No price is put in here: the text
 * holds wishes in braces, worded as Figures understands them, and these are filled in later for
 * the moment of the issue.
 */
import type { Instrument } from '../world/Instrument.ts';
import { rankByRelevance } from '../world/rankByRelevance.ts';
import type { World } from '../world/World.ts';
import type { Article, Subject } from './Article.ts';

/** What the names of these reports begin with. */
export const FIGURES = 'in-figures-';

/**
 * Holds subcategories and categories side by side. The subcategory is looked up first, so Energies
 * within Commodities gives energy and not metals; what neither finds becomes indices.
 */
const SUBJECTS: Record<string, Subject> = {
  Forex: 'currencies',
  'Currency indices': 'currencies',
  Crypto: 'coins',
  Commodities: 'metals',
  Energies: 'energy',
  'Soft Commodities': 'harvest',
  Shares: 'shares',
  ETFs: 'shares',
};

const NEIGHBOURS = 4;

/** Nothing but what can be read from the instrument's prices. */
export const describeInFigures = (world: World, { name, terms }: Instrument): Article => {
  const { category, subCategory, description } = terms;
  // The instrument is taken out before the cut, so it uses up none of the four places. Without
  // neighbours the table of moves still has the instrument's own row.
  const neighbours = rankByRelevance(world, world.tree().get(category)?.get(subCategory) ?? [])
    .filter((other) => other !== name)
    .slice(0, NEIGHBOURS);
  return {
    name: `${FIGURES}${name}`,
    title: `${name} in figures: five days, high and low`,
    author: 'Market data desk',
    subject: SUBJECTS[subCategory] ?? SUBJECTS[category] ?? 'indices',
    tags: [category, 'In figures'],
    symbols: [name],
    text: `
**${description}** stood at {price ${name}} at midnight UTC. That is {week ${name}} over seven days and {month ${name}} over thirty.

## The latest trading days

{{days ${name}}}

The distance between a day's high and low shows how much room a position needed. The close is the last price of the day in UTC.

## Beside its neighbours

{{moves ${[name, ...neighbours].join(' ')}}}

- Changes are those of the price alone, without swaps and commissions.
- Markets differ in their hours, so their latest prices may be of different moments.

The figures say what has been. They are no forecast.`,
  };
};
