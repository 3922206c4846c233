// An instrument has two names: one for contracts for difference, and one for bets on its spread.

const MARK = '_SB';

/** Where the second name is not the first with the mark. */
const IRREGULAR = [
  ['SpotCrude', 'Crude_SB'],
  ['SpotBrent', 'Brent_SB'],
] as const;

export const getIsSymbolSB = (name: string): boolean => name.includes(MARK);

export const mapSymbolToSB = (name: string): string =>
  getIsSymbolSB(name) ? name : (IRREGULAR.find(([cfd]) => cfd === name)?.[1] ?? `${name}${MARK}`);

export const mapSBSymbolToCFD = (name: string | undefined): string =>
  IRREGULAR.find(([, spreadBet]) => spreadBet === name)?.[0] ?? name?.replace(MARK, '') ?? '';
