/*
 * Lists the pairs of currencies, metals and coins on offer, grouped by the terms and hours they
 * share. Each group writes its pairs as one text with spaces between them, and the crypto group
 * builds the same form from the coin codes. Nicknames are kept apart, by the plain name of the
 * pair.
 */
import { coinCodes } from './assets.ts';
import type { PairGroup } from './InstrumentGroup.ts';

/**
 * Both are const so that the hours stay literal keys of the hours table.
 */
const forex = { category: 'Forex', hours: 'forex' } as const;
const metals = { category: 'Commodities', kind: 'preciousMetal', hours: 'futures' } as const;

/** What traders call a pair. Who says "gold" means its price in dollars. */
export const nicknames: Record<string, string> = {
  'EUR/USD': 'Euro Fiber',
  'GBP/USD': 'Pound Sterling Cable',
  'USD/JPY': 'Yen',
  'USD/CHF': 'Swissy',
  'USD/CAD': 'Loonie',
  'AUD/USD': 'Aussie',
  'NZD/USD': 'Kiwi',
  'XAU/USD': 'Gold',
  'XAG/USD': 'Silver',
  'BTC/USD': 'Bitcoin',
  'ETH/USD': 'Ethereum',
};

/**
 * Both sides of a pair are codes from the assets map, which is where a new currency has to be
 * added first. XAU/USD stands in two groups: the second overrides the futures hours with always,
 * and its suffix .247 keeps the two names apart. Coins are quoted in dollars, in the order of
 * their table, followed by two pairs in euros.
 */
export const pairs: readonly PairGroup[] = [
  {
    ...forex,
    subCategory: 'Forex Majors',
    kind: 'forex',
    pairs: 'EUR/USD GBP/USD USD/JPY USD/CHF USD/CAD AUD/USD NZD/USD',
  },
  {
    ...forex,
    subCategory: 'Forex Minors',
    kind: 'forexMinor',
    pairs: 'EUR/GBP EUR/JPY EUR/CHF EUR/CAD EUR/AUD EUR/NZD GBP/JPY GBP/CHF GBP/CAD GBP/AUD GBP/NZD',
  },
  {
    ...forex,
    subCategory: 'Forex Crosses',
    kind: 'forexMinor',
    pairs:
      'AUD/JPY AUD/CAD AUD/CHF AUD/NZD CAD/JPY CAD/CHF CHF/JPY NZD/JPY NZD/CAD NZD/CHF EUR/SEK EUR/NOK NOK/SEK',
  },
  {
    ...forex,
    subCategory: 'Forex Exotics',
    kind: 'forexExotic',
    pairs:
      'USD/SEK USD/NOK USD/DKK USD/PLN USD/HUF USD/CZK USD/TRY USD/ZAR USD/MXN USD/SGD USD/HKD USD/CNH USD/THB USD/ILS EUR/PLN EUR/HUF EUR/CZK EUR/TRY EUR/ZAR EUR/DKK GBP/PLN GBP/SGD SGD/JPY',
  },
  {
    ...forex,
    subCategory: 'NDFs',
    kind: 'forexExotic',
    pairs: 'USD/INR USD/KRW USD/BRL USD/TWD USD/IDR USD/CLP USD/COP USD/PHP',
  },
  { ...metals, subCategory: 'Gold', pairs: 'XAU/USD XAU/EUR XAU/GBP XAU/AUD XAU/CHF' },
  {
    ...metals,
    subCategory: 'Gold',
    hours: 'always',
    pairs: 'XAU/USD',
    suffix: { name: '.247', description: ' - 24/7' },
  },
  { ...metals, subCategory: 'Silver', pairs: 'XAG/USD XAG/EUR XAG/AUD' },
  { ...metals, subCategory: 'Other Metals', pairs: 'XPT/USD XPD/USD' },
  {
    category: 'Crypto',
    subCategory: 'Cryptocurrencies',
    kind: 'coin',
    hours: 'always',
    pairs: [...coinCodes.map((code) => `${code}/USD`), 'BTC/EUR', 'ETH/EUR'].join(' '),
  },
];
