/*
 * Holds what each currency, metal and coin is worth in dollars, how much it moves and what
 * interest it bears, looked up by code. Three tables of short rows pass through toAssets, which
 * fills in what a row leaves out and gives the whole table one set of trading hours. The results
 * meet in a single map, and the codes of the coins are also handed out on their own.
 */
import type { HoursName } from './hours.ts';

/** What prices are made of: money, metals and coins. A pair is the value of one in that of the other. */
export type Asset = {
  name: string;
  /** In US dollars. */
  value: number;
  /** Usual change over a year, 0.1 for 10 %. */
  volatility: number;
  /** Yearly interest in per cent. */
  interest: number;
  hours: HoursName;
  /** The asset whose changes it shares. */
  path: string;
};

/**
 * Interest and path may be left off at the end. Since a row goes by position, one that names a
 * path has to give its interest too, as DKK does.
 */
type Row = readonly [
  code: string,
  name: string,
  value: number,
  volatility: number,
  interest?: number,
  path?: string,
];

/**
 * Currencies quoted per dollar are written as fractions: 150 yen to the dollar make 1 / 150. DKK
 * is built on the euro's 1.1, so that EUR/DKK comes to 1.1 / (1.1 / 7.46) = 7.46; whoever changes
 * the euro has to change both.
 */
const currencies: readonly Row[] = [
  ['USD', 'US Dollar', 1, 0.05, 3.9],
  ['EUR', 'Euro', 1.1, 0.05, 2],
  ['GBP', 'British Pound', 1.3, 0.055, 4],
  ['JPY', 'Japanese Yen', 1 / 150, 0.07, 0.5],
  ['CHF', 'Swiss Franc', 1 / 0.87, 0.05, 0.1],
  ['CAD', 'Canadian Dollar', 1 / 1.38, 0.045, 2.4],
  ['AUD', 'Australian Dollar', 0.655, 0.075, 3.6],
  ['NZD', 'New Zealand Dollar', 0.595, 0.075, 2.5],
  ['SEK', 'Swedish Krona', 1 / 10.1, 0.08, 1.8],
  ['NOK', 'Norwegian Krone', 1 / 10.5, 0.09, 4],
  ['DKK', 'Danish Krone', 1.1 / 7.46, 0.05, 1.7, 'EUR'],
  ['PLN', 'Polish Zloty', 1 / 3.88, 0.08, 4.5],
  ['HUF', 'Hungarian Forint', 1 / 360, 0.09, 6.5],
  ['CZK', 'Czech Koruna', 1 / 22.6, 0.07, 3.5],
  ['TRY', 'Turkish Lira', 1 / 41, 0.12, 39],
  ['ZAR', 'South African Rand', 1 / 17.8, 0.13, 7],
  ['MXN', 'Mexican Peso', 1 / 18.7, 0.11, 7.5],
  ['SGD', 'Singapore Dollar', 1 / 1.3, 0.035, 1.5],
  ['HKD', 'Hong Kong Dollar', 1 / 7.8, 0.05, 3.5, 'USD'],
  ['CNH', 'Offshore Chinese Yuan', 1 / 7.15, 0.045, 1.6],
  ['THB', 'Thai Baht', 1 / 32.8, 0.07, 1.5],
  ['ILS', 'Israeli Shekel', 1 / 3.4, 0.09, 4.3],
  ['INR', 'Indian Rupee', 1 / 88, 0.05, 5.5],
  ['KRW', 'South Korean Won', 1 / 1420, 0.08, 2.5],
  ['BRL', 'Brazilian Real', 1 / 5.4, 0.13, 15],
  ['TWD', 'Taiwan Dollar', 1 / 30.6, 0.05, 2],
  ['IDR', 'Indonesian Rupiah', 1 / 16600, 0.06, 4.8],
  ['CLP', 'Chilean Peso', 1 / 945, 0.11, 4.8],
  ['COP', 'Colombian Peso', 1 / 3900, 0.13, 9.3],
  ['PHP', 'Philippine Peso', 1 / 58.5, 0.05, 4.8],
];

const metals: readonly Row[] = [
  ['XAU', 'Gold', 3950, 0.16],
  ['XAG', 'Silver', 47.5, 0.28],
  ['XPT', 'Platinum', 1560, 0.24],
  ['XPD', 'Palladium', 1420, 0.35],
];

/**
 * A row added here also brings a pair against the dollar, through coinCodes.
 */
const coins: readonly Row[] = [
  ['BTC', 'Bitcoin', 104000, 0.45],
  ['ETH', 'Ethereum', 3650, 0.65],
  ['XRP', 'Ripple', 2.35, 0.8],
  ['SOL', 'Solana', 168, 0.8],
  ['BNB', 'Binance Coin', 960, 0.55],
  ['ADA', 'Cardano', 0.58, 0.8],
  ['DOGE', 'Dogecoin', 0.178, 0.9],
  ['LTC', 'Litecoin', 98, 0.6],
  ['BCH', 'Bitcoin Cash', 505, 0.65],
  ['DOT', 'Polkadot', 3.1, 0.8],
  ['LINK', 'Chainlink', 16.2, 0.8],
  ['AVAX', 'Avalanche', 17.8, 0.85],
  ['XLM', 'Stellar', 0.29, 0.8],
  ['UNI', 'Uniswap', 6.1, 0.9],
  ['TRX', 'Tron', 0.295, 0.5],
  ['ATOM', 'Cosmos', 3, 0.85],
  ['NEAR', 'Near Protocol', 2.2, 0.9],
  ['XTZ', 'Tezos', 0.59, 0.8],
  ['AAVE', 'Aave', 215, 0.85],
  ['ETC', 'Ethereum Classic', 15.8, 0.7],
];

/**
 * BTC ends early, so it gets interest 0 and its own code as path, whereas HKD keeps the path USD.
 */
const toAssets = (rows: readonly Row[], hours: HoursName): [string, Asset][] =>
  rows.map(([code, name, value, volatility, interest = 0, path = code]) => [
    code,
    { name, value, volatility, interest, hours, path },
  ]);

/**
 * A code may stand in one table only: a later row would replace the earlier one without an error.
 */
export const assets: ReadonlyMap<string, Asset> = new Map([
  ...toAssets(currencies, 'forex'),
  ...toAssets(metals, 'futures'),
  ...toAssets(coins, 'always'),
]);

export const coinCodes = coins.map(([code]) => code);
