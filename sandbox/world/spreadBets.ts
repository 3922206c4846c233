import { Instrument } from './Instrument.ts';

export const SPREAD_BET_MARK = '_SB';

const SMALLEST_STAKE = 0.01;

/** The same market as a bet: a stake of 1 wins or loses one unit of the account's currency a pip. */
const createTwin = (underlying: Instrument, currency: string): Instrument => {
  const { terms, pipSize } = underlying;
  return new Instrument({
    ...terms,
    underlying,
    name: `${terms.name}${SPREAD_BET_MARK}`,
    subCategory: `SB ${terms.subCategory.replace(/^Forex /, 'FX ')}`,
    quoteCurrency: currency,
    kind: {
      ...terms.kind,
      lotSize: () => Math.round(1 / pipSize),
      orderSize: [SMALLEST_STAKE, terms.kind.orderSize[1]],
      commission: undefined,
      isSwapInPerCent: true,
    },
  });
};

/** What a spread-bet account in this currency is offered. Nobody bets on bonds. */
export const createSpreadBets = (
  instruments: Iterable<Instrument>,
  currency: string,
): Map<string, Instrument> =>
  new Map(
    [...instruments]
      .filter(({ terms }) => terms.category !== 'Bonds')
      .map((instrument) => createTwin(instrument, currency))
      .map((twin) => [twin.name, twin]),
  );
