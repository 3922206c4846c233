// What the structured flags hold, and what stands until the flag service says otherwise.

export type SwapQuoting = 'percentage' | 'swapPoints';

export type SwapsConfig = {
  enabled: boolean;
  /** By market category. Unlisted categories are quoted in points. */
  swapCategories: Readonly<Record<string, SwapQuoting>>;
  /** All spread-bet instruments. */
  'SB symbols': SwapQuoting;
  /** Instruments quoted the other way than their category. */
  symbolsCategoryException: readonly string[];
};

export const enabledSwapsConfig: SwapsConfig = {
  enabled: true,
  swapCategories: {
    Forex: 'swapPoints',
    Crypto: 'percentage',
    Indices: 'percentage',
    Commodities: 'swapPoints',
    'Currency indices': 'swapPoints',
    Shares: 'percentage',
    ETFs: 'percentage',
    Bonds: 'swapPoints',
    Forwards: 'swapPoints',
  },
  'SB symbols': 'percentage',
  symbolsCategoryException: [],
};

/** Added to the yearly interest of each side, in per cent. */
export type SwapPercentageMarkUpConfig = { enabled: boolean; askMarkUp: number; bidMarkUp: number };

/** What the broker adds is a price: it comes from the service or not at all. */
export const defaultSwapPercentageMarkUpConfig: SwapPercentageMarkUpConfig = {
  enabled: false,
  askMarkUp: 0,
  bidMarkUp: 0,
};

/** The symbol of each currency that has one of its own. Others go by their code. */
export type CurrencySymbolsConfig = Readonly<Record<string, string>>;

export const defaultCurrencySymbolsConfig: CurrencySymbolsConfig = {
  AUD: 'A$',
  BRL: 'R$',
  CAD: 'C$',
  CNH: 'CN¥',
  CNY: 'CN¥',
  CZK: 'Kč',
  EUR: '€',
  GBP: '£',
  HKD: 'HK$',
  HUF: 'Ft',
  ILS: '₪',
  INR: '₹',
  JPY: '¥',
  KRW: '₩',
  MNT: '₮',
  MXN: 'MX$',
  NZD: 'NZ$',
  PLN: 'zł',
  SGD: 'S$',
  THB: '฿',
  TRY: '₺',
  USD: '$',
  VND: '₫',
  ZAR: 'R',
};

export type Separators = { decimalSeparator: string; thousandSeparator: string };

export type NumberPunctuationConfig = {
  enabled: boolean;
  localization: Readonly<Record<string, Separators>>;
};

const POINT: Separators = { decimalSeparator: '.', thousandSeparator: ',' };
const COMMA: Separators = { decimalSeparator: ',', thousandSeparator: '.' };

/** By language of the app. */
export const DEFAULT_SEPARATORS_LOCALIZATION: NumberPunctuationConfig['localization'] = {
  en: POINT,
  es: POINT,
  'es-ES': COMMA,
  'pt-BR': COMMA,
  'zh-TW': POINT,
  zh: POINT,
  ar: POINT,
  de: COMMA,
  it: COMMA,
  th: POINT,
  vi: COMMA,
  mn: POINT,
};

export type RateLimitingConfig = { enabled: boolean; backoffDurationsMs: readonly number[] };

export const defaultRateLimitingConfig: RateLimitingConfig = {
  enabled: true,
  backoffDurationsMs: [1000, 3000, 5000],
};
