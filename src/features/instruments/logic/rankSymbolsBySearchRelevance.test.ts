/*
 * Runs a table of queries against one shared list and compares the whole result, order included.
 * As the array is the same for each row, the texts prepared for one query serve the later ones.
 */
import { expect, it } from 'vitest';
import { rankSymbolsBySearchRelevance } from './rankSymbolsBySearchRelevance';

// The poorer matches stand first, so that the order of the list never gives the expected answer by itself.
const symbols = [
  ['MARI', 'Marigold Farms'],
  ['GLD', 'SPDR Gold Shares'],
  ['XAUEUR', 'Gold vs Euro', 'XAU/EUR'],
  ['GS', 'Goldman Sachs'],
  ['XAUUSD', 'Gold vs US Dollar', 'XAU/USD, Gold'],
  ['EURUSD.247', 'Euro vs US Dollar - 24/7'],
  ['EURUSD', 'Euro vs US Dollar'],
  ['ASAP', 'Waitr'],
  ['SAPX', 'Seven Arts'],
  ['SAP.DE', 'SAP'],
  ['SPOT', 'Spotify'],
  ['US500', 'US 500', 'S&P 500'],
  ['OR.FR', "L'Oréal"],
  ['0700.HK', 'Tencent', '腾讯控股'],
  ['NO_RECORD'],
].map(([symbolName = '', description, aliases]) => ({
  symbolName,
  nameLower: symbolName.toLowerCase(),
  descriptionLower: description?.toLowerCase(),
  aliasesLower: aliases?.toLowerCase(),
}));

// "gol" shows the ranking: XAUUSD has it in its aliases, XAUEUR and GS at the start of the
// description, GLD at a later word, MARI only inside "marigold". "/" leaves no word at all.
it.each([
  ['gol', ['XAUUSD', 'XAUEUR', 'GS', 'GLD', 'MARI']],
  ['eurusd', ['EURUSD', 'EURUSD.247']],
  ['eur usd', ['EURUSD', 'EURUSD.247']],
  ['eur/usd', ['EURUSD', 'EURUSD.247']],
  ['eurusd.247', ['EURUSD.247']],
  ['eur/', ['EURUSD.247', 'EURUSD', 'XAUEUR']],
  ['sap', ['SAP.DE', 'SAPX', 'ASAP']],
  ['dollar  gold', ['XAUUSD']],
  ['s&p', ['US500']],
  ['loreal', ['OR.FR']],
  ['l’oréal', ['OR.FR']],
  ['ｇｌｄ', ['GLD']],
  ['腾讯', ['0700.HK']],
  ['record', ['NO_RECORD']],
  ['gold tencent', []],
  ['/', []],
  ['.*[', []],
])('"%s" finds %j', (query, names) => {
  expect(rankSymbolsBySearchRelevance(symbols, query)).toEqual(names);
});
