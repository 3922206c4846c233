/*
 * Lists real shares and funds by country, with the currency and hours in which they trade. The
 * lists are plain text, one line for each company, which read turns into listings and marks with a
 * country suffix. The function shares wraps such listings into a group. Some groups also point to
 * another instrument that they move like: shares traded around the clock to the ordinary share,
 * and four funds to an index.
 */
import type { HoursName } from './hours.ts';
import type { InstrumentGroup, Listing, ListingGroup } from './InstrumentGroup.ts';

/**
 * Other names to search by, under the ticker without its suffix. A key counts for every list that
 * read handles, so MC also fits a share with that ticker in another country.
 */
const brands: Record<string, string> = {
  GOOGL: 'Google',
  META: 'Facebook',
  ITX: 'Zara',
  MC: 'Louis Vuitton',
};

/** "AAPL Apple 268" a line: ticker, company, price. */
const read = (text: string, suffix = ''): Listing[] =>
  text
    .trim()
    .split('\n')
    .map((line) => {
      // Lines are trimmed first, so indentation doesn't matter, but words have to be parted by
      // single spaces. The first word is the ticker and the last the price.
      const [ticker = '', ...words] = line.trim().split(' ');
      // Only the last word is taken as a number, so a name may hold figures: SPY SPDR S&P 500 672
      // gives the name SPDR S&P 500 and the price 672.
      return [`${ticker}${suffix}`, words.slice(0, -1).join(' '), Number(words.at(-1)), brands[ticker]];
    });

/**
 * The order matters: the first 16 lines, AAPL to MU, are also listed around the clock. A line put
 * in among them pushes MU out.
 */
const american = read(`
  AAPL Apple 268
  MSFT Microsoft 512
  NVDA Nvidia 196
  AMZN Amazon 244
  GOOGL Alphabet 279
  META Meta Platforms 628
  TSLA Tesla 438
  AVGO Broadcom 352
  AMD Advanced Micro Devices 242
  INTC Intel 37.4
  NFLX Netflix 112
  ORCL Oracle 241
  CRM Salesforce 243
  ADBE Adobe 331
  QCOM Qualcomm 172
  MU Micron Technology 238
  PLTR Palantir 184
  SNOW Snowflake 268
  SHOP Shopify 158
  UBER Uber 92.5
  ABNB Airbnb 121
  PYPL PayPal 65.3
  SQ Block 64.2
  COIN Coinbase 312
  HOOD Robinhood 131
  JPM JPMorgan Chase 313
  BAC Bank of America 53.1
  WFC Wells Fargo 86.4
  C Citigroup 101
  GS Goldman Sachs 792
  MS Morgan Stanley 164
  V Visa 337
  MA Mastercard 552
  AXP American Express 366
  BRKB Berkshire Hathaway 497
  JNJ Johnson & Johnson 187
  PFE Pfizer 24.5
  MRK Merck 86.2
  LLY Eli Lilly 925
  ABBV AbbVie 218
  UNH UnitedHealth 324
  KO Coca-Cola 69.8
  PEP PepsiCo 143
  MCD McDonald's 299
  SBUX Starbucks 85.6
  NKE Nike 61.3
  DIS Walt Disney 110
  WMT Walmart 102
  COST Costco 923
  TGT Target 91.2
  HD Home Depot 371
  PG Procter & Gamble 147
  XOM Exxon Mobil 117
  CVX Chevron 155
  CAT Caterpillar 563
  BA Boeing 194
  GE GE Aerospace 307
  LMT Lockheed Martin 459
  F Ford 13.2
  GM General Motors 70.5
  DAL Delta Air Lines 57.8
  T AT&T 24.4
  VZ Verizon 39.9
  IBM IBM 306
  CSCO Cisco 71.2
  TXN Texas Instruments 161
  BABA Alibaba 166
  TSM Taiwan Semiconductor 287
  SPOT Spotify 628
  ROKU Roku 104
`);

/**
 * Prices are in pounds, not pence, to agree with the GBP of the group.
 */
const british = read(
  `
  HSBA HSBC 10.9
  BARC Barclays 4.12
  LLOY Lloyds Banking Group 0.91
  NWG NatWest 5.91
  STAN Standard Chartered 15.8
  BP BP 4.55
  SHEL Shell 28.7
  AZN AstraZeneca 128
  GSK GSK 17.9
  ULVR Unilever 45.6
  DGE Diageo 17.4
  BATS British American Tobacco 40.3
  VOD Vodafone 0.92
  BT BT Group 1.84
  RIO Rio Tinto 53.2
  GLEN Glencore 3.64
  AAL Anglo American 28.4
  TSCO Tesco 4.55
  SBRY Sainsbury's 3.42
  MKS Marks & Spencer 3.81
  RR Rolls-Royce 11.4
  BAE BAE Systems 18.3
  EZJ easyJet 4.78
  IAG International Airlines Group 4.02
  LSEG London Stock Exchange Group 92.4
`,
  '.UK',
);

/**
 * The first word is taken off as the ticker, so a company that is called the same has to be
 * written twice, as SAP and BMW are.
 */
const german = read(
  `
  SAP SAP 221
  SIE Siemens 244
  ALV Allianz 352
  DTE Deutsche Telekom 27.1
  MUV2 Munich Re 541
  BMW BMW 84.6
  MBG Mercedes-Benz 57.9
  VOW3 Volkswagen 93.2
  P911 Porsche 45.1
  ADS Adidas 158
  BAS BASF 43.4
  BAYN Bayer 27.2
  DBK Deutsche Bank 31.2
  CBK Commerzbank 32.5
  DHL DHL Group 42.1
  EOAN E.ON 15.6
  RWE RWE 43.5
  IFX Infineon 34.6
  RHM Rheinmetall 1720
  LHA Lufthansa 7.72
`,
  '.DE',
);

/**
 * The suffix keeps equal tickers apart: SAN.FR is Sanofi, while SAN.ES is Banco Santander.
 */
const french = read(
  `
  MC LVMH 618
  OR L'Oréal 362
  TTE TotalEnergies 54.3
  SAN Sanofi 86.9
  AIR Airbus 212
  BNP BNP Paribas 67.4
  GLE Société Générale 55.2
  RMS Hermès 2140
  KER Kering 305
  RNO Renault 33.8
  CA Carrefour 13.1
  BN Danone 76.4
`,
  '.FR',
);

const swiss = read(
  `
  NESN Nestlé 77.4
  ROG Roche 263
  NOVN Novartis 100
  UBSG UBS 31.1
  ZURN Zurich Insurance 561
  ABBN ABB 59.3
  CFR Richemont 159
`,
  '.CH',
);

/**
 * Tickers stay text, which preserves their leading zeros: 0700 becomes 0700.HK.
 */
const hongKong = read(
  `
  0700 Tencent 634
  9988 Alibaba 162
  3690 Meituan 101
  1810 Xiaomi 43.4
  1211 BYD 99.8
  0005 HSBC Holdings 109
  1299 AIA Group 77.6
  0388 Hong Kong Exchanges 427
  0941 China Mobile 85.6
  2318 Ping An 56.8
`,
  '.HK',
);

const australian = read(
  `
  BHP BHP Group 43.6
  CBA Commonwealth Bank 175
  CSL CSL 179
  NAB National Australia Bank 43.5
  WBC Westpac 38.9
  ANZ ANZ Group 36.7
  WES Wesfarmers 84.1
  WOW Woolworths 28.5
  FMG Fortescue 20.6
  TLS Telstra 4.92
`,
  '.AU',
);

/**
 * The country only goes into the title of the group. The suffix of the names is given to read
 * separately, and the two have to agree.
 */
const shares = (
  country: string,
  currency: string,
  hours: HoursName,
  listings: readonly Listing[],
): ListingGroup => ({
  category: 'Shares',
  subCategory: `${country} Shares`,
  kind: 'share',
  currency,
  hours,
  listings,
});

/**
 * Countries with few shares, all in euros and with the same hours. The key serves twice: ES gives
 * the suffix .ES and the title ES Shares. The space after each line break is trimmed by read.
 */
const european: Record<string, string> = {
  ES: 'SAN Banco Santander 8.85\n BBVA BBVA 17.9\n ITX Inditex 47.6\n IBE Iberdrola 17.8\n TEF Telefónica 3.71',
  BE: 'ABI Anheuser-Busch InBev 53.9\n KBC KBC Group 107',
  AT: 'EBS Erste Group 91.2\n OMV OMV 47.9',
  FI: 'NOKIA Nokia 5.92\n KNEBV Kone 57.4',
  IE: 'RYA Ryanair 26.9\n KRZ Kerry Group 78.3',
  PT: 'EDP EDP 4.12\n GALP Galp Energia 17.3',
};
/**
 * Here each country has its own currency, so it is given beside the text, and prices are in that
 * currency.
 */
const nordic: readonly (readonly [country: string, currency: string, text: string])[] = [
  ['SE', 'SEK', 'VOLVB Volvo 268\n ERICB Ericsson 94.6\n HMB H&M 179\n SEBA SEB 182'],
  ['DK', 'DKK', 'NOVOB Novo Nordisk 318\n MAERSKB Maersk 13100\n CARLB Carlsberg 768'],
  ['NO', 'NOK', 'EQNR Equinor 241\n DNB DNB Bank 262\n MOWI Mowi 223'],
];

/**
 * The hours in which the funds themselves trade. Those that follow an index name other hours under
 * like.
 */
const funds = {
  category: 'ETFs',
  subCategory: 'ETFs',
  kind: 'fund',
  currency: 'USD',
  hours: 'us',
} as const;

/** The indices that funds follow. */
const tracked: Record<string, string> = { SPY: 'US500', QQQ: 'US100', DIA: 'US30', IWM: 'US2000' };

/**
 * How many of the American shares, counted from the top of their list, trade around the clock.
 */
const AROUND_THE_CLOCK = 16;

/**
 * The group for 24 hours starts from an empty list because its title and listings are replaced
 * right after. AAPL.24H loses its ending to find the path AAPL, with the hours of the ordinary
 * share. Its listings take over three fields only, so the brand names are not repeated there.
 * Among the funds, SPY leads to US500 and takes the futures hours that this index has; the second
 * group of funds has no such link.
 */
export const shareGroups: readonly InstrumentGroup[] = [
  shares('US', 'USD', 'us', american),
  {
    ...shares('US', 'USD', 'usAroundTheClock', []),
    subCategory: 'US Shares - 24 Hour',
    like: { path: (name) => name.replace(/\.24H$/, ''), hours: 'us' },
    listings: american
      .slice(0, AROUND_THE_CLOCK)
      .map(([ticker, company, price]) => [`${ticker}.24H`, `${company} - 24 Hour`, price]),
  },
  shares('UK', 'GBP', 'uk', british),
  shares('DE', 'EUR', 'europe', german),
  shares('FR', 'EUR', 'europe', french),
  shares('CH', 'CHF', 'europe', swiss),
  shares('HK', 'HKD', 'hongKong', hongKong),
  shares('AU', 'AUD', 'australia', australian),
  ...Object.entries(european).map(([country, text]) =>
    shares(country, 'EUR', 'europe', read(text, `.${country}`)),
  ),
  ...nordic.map(([country, currency, text]) =>
    shares(country, currency, 'europe', read(text, `.${country}`)),
  ),
  {
    ...funds,
    like: { path: (name) => tracked[name] ?? name, hours: 'futures' },
    listings: read(`
      SPY SPDR S&P 500 672
      QQQ Invesco Nasdaq 100 611
      DIA SPDR Dow Jones 472
      IWM iShares Russell 2000 244
    `),
  },
  {
    ...funds,
    listings: read(`
      VTI Vanguard Total Stock Market 330
      VEA Vanguard Developed Markets 61.2
      EEM iShares Emerging Markets 54.6
      EWJ iShares Japan 82.3
      FXI iShares China Large-Cap 39.8
      EWZ iShares Brazil 32.6
      GLD SPDR Gold Shares 368
      SLV iShares Silver Trust 43.9
      USO United States Oil Fund 71.2
      TLT iShares 20+ Year Treasury 89.7
      HYG iShares High Yield Bond 80.5
      XLF Financial Select Sector 52.9
      XLK Technology Select Sector 289
      XLE Energy Select Sector 89.6
      XLV Health Care Select Sector 147
      SMH VanEck Semiconductor 356
      VNQ Vanguard Real Estate 89.9
      ARKK ARK Innovation 81.7
    `),
  },
];
