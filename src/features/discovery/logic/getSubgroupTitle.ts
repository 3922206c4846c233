import type { StringTable } from '#/localisation/logic/messageTypes';

type Titles = StringTable['marketsScreen']['marketsTabScreen']['filtersTitle'];

/** The texts of the groups within a category. */
const MARKET_FILTER_TRANSLATION_KEYS: Readonly<Record<string, keyof Titles>> = {
  Majors: 'Majors',
  Minors: 'Minors',
  Major: 'Major',
  Minor: 'Minor',
  Crosses: 'Crosses',
  Exotics: 'Exotics',
  NDFs: 'NDFs',
  Energy: 'Energy',
  Gold: 'Gold',
  'Other Metals': 'OtherMetals',
  'Soft Commodities': 'SoftCommodities',
  Silver: 'Silver',
  Commodities: 'Commodities',
  Indices: 'Indices',
  '24h Trading': 'Shares24Hrs',
  US: 'SharesUS',
  UK: 'SharesUK',
  HK: 'SharesHK',
  EU: 'SharesEU',
  AU: 'SharesAU',
  FR: 'SharesFR',
  DE: 'SharesDE',
  CH: 'SharesCH',
  Other: 'SharesOther',
};

/** A group as the user reads it. One without a text keeps its own name. */
export const getSubgroupTitle = (key: string, titles: Titles): string => {
  const textKey = MARKET_FILTER_TRANSLATION_KEYS[key];
  return textKey ? titles[textKey] : key;
};
