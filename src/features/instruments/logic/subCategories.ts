/*
 * Sorts the connector's sub-category names into the app's categories and gives them short names.
 * One map is built from the rows when the module loads, and both lookups read it. A name must
 * match exactly, and an unknown one gives undefined.
 */
import { MobileSymbolCategory } from './MobileSymbolCategory';

const { Bonds, Commodities, Crypto, CurrencyIndices, ETFs, Forex, Forwards, Indices, Shares } =
  MobileSymbolCategory;

/**
 * A row without a display name still has a category, but renameSubCategory gives undefined for it.
 */
type Row = readonly [connectorName: string, category: MobileSymbolCategory, displayName?: string];

/**
 * These countries share one display name: "AT Shares" and "SE Shares" both read "EU", so a display
 * name doesn't lead back to one connector name.
 */
const EU_COUNTRIES = ['AT', 'BE', 'DK', 'ES', 'FI', 'IE', 'NO', 'PT', 'SE'];
const COUNTRIES_OF_THEIR_OWN = ['US', 'UK', 'HK', 'AU', 'FR', 'DE', 'CH'];

/** A spread-bet account sees each of these under another name. */
const WITH_TWIN: readonly Row[] = [
  ['Forex Majors', Forex, 'Majors'],
  ['Forex Minors', Forex, 'Minors'],
  ['Forex Crosses', Forex, 'Crosses'],
  ['Forex Exotics', Forex, 'Exotics'],
  ['NDFs', Forex, 'NDFs'],
  ['Energies', Commodities, 'Energy'],
  ['Soft Commodities', Commodities, 'Soft Commodities'],
  ['Gold', Commodities, 'Gold'],
  ['Silver', Commodities, 'Silver'],
  ['Hard Commodities', Commodities, 'Other Metals'],
  ['Other Metals', Commodities, 'Other Metals'],
  ['Indices Minors', Indices, 'Minor'],
  ['Indices Majors', Indices, 'Major'],
  ['Indices Currency', CurrencyIndices, 'Currency Indices'],
  ['Cryptocurrencies', Crypto, 'Crypto'],
  ...COUNTRIES_OF_THEIR_OWN.map((country): Row => [`${country} Shares`, Shares, country]),
  ...EU_COUNTRIES.map((country): Row => [`${country} Shares`, Shares, 'EU']),
  ['US Shares - 24 Hour', Shares, '24h Trading'],
  ['FW Commodities Energies', Forwards, 'Commodities'],
  ['FW Commodities Metals', Forwards, 'Commodities'],
  ['FW Indices Currency', Forwards, 'Indices'],
  ['FW Indices Majors', Forwards, 'Indices'],
  ['FW Indices Minors', Forwards, 'Indices'],
  ['ETFs', ETFs, 'ETFs'],
];

/**
 * "Forex Majors" becomes "SB FX Majors", while "ETFs" only gets the prefix. Category and display
 * name stay the same.
 */
const toTwin = ([name, ...rest]: Row): Row => [`SB ${name.replace(/^Forex /, 'FX ')}`, ...rest];

/**
 * Bonds stands outside WITH_TWIN, so no "SB Bonds" is known.
 */
const ROWS: readonly Row[] = [
  ...WITH_TWIN,
  ...WITH_TWIN.map(toTwin),
  ['Bonds', Bonds, 'Bonds'],
  // Misspelt on the connector.
  ['SB FW Comodities Energies', Forwards],
  ['SB FW Indices Minor', Forwards],
];

/**
 * If two rows had the same name, the later one would win.
 */
const BY_NAME = new Map(ROWS.map(([name, category, displayName]) => [name, { category, displayName }]));

export const findCategoryTypeFromSubcategoryName = (name: string): MobileSymbolCategory | undefined =>
  BY_NAME.get(name)?.category;

/** The short name under which the app shows one of the connector's sub-categories. */
export const renameSubCategory = (name: string): string | undefined => BY_NAME.get(name)?.displayName;
