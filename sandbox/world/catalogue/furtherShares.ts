/*
 * Invents US shares, as many as are asked for. The index of a share picks its two words and its
 * price, while ticker searches for a code that is still free. The codes in use are kept in one
 * set, which starts with the names passed in and grows with each share, so a code depends on the
 * shares made before it.
 */
import { noise } from '../noise.ts';
import type { Listing, ListingGroup } from './InstrumentGroup.ts';

const NAMES =
  'Alder Amber Apex Arden Ashford Atlas Aurora Beacon Birch Bluestone Boreal Brighton Cascade Cedar Clearwater Cobalt Copperfield Corvus Crestline Delmont Eastgate Ember Everett Fairmont Falcon Foxglove Garnet Glenwood Granite Greenfield Harbour Hawthorn Highland Horizon Ironwood Juniper Kestrel Kingsley Lakeshore Larkspur Linden Lumen Marlow Meridian Monarch Northwind Oakridge Onyx Orchard Orion Pinecrest Quarry Redwood Ridgeway Riverside Sable Sierra Silverlake Sterling Summit Tamarack Tidewater Trident Valley Vantage Westbrook Whitestone Willow Windsor Zenith'.split(
    ' ',
  );
const TRADES =
  'Aerospace Analytics Bancorp Biosciences Brands Capital Chemicals Communications Components Construction Dynamics Electric Energy Engineering Entertainment Farms Financial Foods Freight Gas Genomics Health Holdings Hotels Industries Instruments Insurance Laboratories Leisure Lithium Logistics Machinery Marine Materials Media Medical Metals Microsystems Minerals Mobility Motors Networks Oil Packaging Paper Partners Pharma Pipelines Power Properties Rail Realty Renewables Resources Retail Robotics Semiconductor Software Solar Steel Storage Systems Technologies Textiles Therapeutics Timber Tools Trust Utilities Water'.split(
    ' ',
  );
const LETTERS = 26;

/** Four letters, the first two from the company's name. */
const ticker = (name: string, taken: Set<string>): string => {
  // The search starts anew at AA for each share: index 0 gives AA, 25 gives AZ and 26 gives BA.
  const start = name.slice(0, 2).toUpperCase();
  for (let index = 0; ; index++) {
    const code = [index / LETTERS, index].map((part) =>
      String.fromCharCode(65 + (Math.floor(part) % LETTERS)),
    );
    // Past the 676 of one beginning, a digit follows.
    const series = Math.floor(index / LETTERS ** 2) || '';
    // Index 676 starts again at AA with series 1, so AL leads to ALAA1. Series 0 is left out.
    const candidate = `${start}${code.join('')}${series}`;
    if (taken.has(candidate)) continue;
    taken.add(candidate);
    return candidate;
  }
};

/** Companies that don't exist but could, for a catalogue of any size. */
export const furtherShares = (count: number, names: Iterable<string>): ListingGroup => {
  // A copy, so that the caller's own names don't grow.
  const taken = new Set(names);
  const listings = Array.from({ length: count }, (_, index): Listing => {
    const name = NAMES[index % NAMES.length] ?? '';
    const round = Math.floor(index / NAMES.length);
    // Both lists have 70 words. Without the round, a name would meet the same trade each time;
    // with it, index 0 is Alder Aerospace and index 70 Alder Analytics.
    const trade = TRADES[(index + round) % TRADES.length] ?? '';
    // After 70 * 70 = 4900 shares the names repeat, so index 4900 becomes Alder Aerospace 2.
    const company = Math.floor(round / TRADES.length);
    // The noise works on the exponent, which keeps prices above zero: 0 gives 39.81 and 1 gives
    // 316.23.
    const price = Math.round(10 ** (1.6 + 0.9 * noise(1, index)) * 100) / 100;
    return [ticker(name, taken), `${name} ${trade}${company ? ` ${company + 1}` : ''}`, price];
  });
  return {
    category: 'Shares',
    subCategory: 'US Shares',
    kind: 'share',
    currency: 'USD',
    hours: 'us',
    volatility: 0.35,
    listings,
  };
};
