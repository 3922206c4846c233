/*
 * Provides the table of countries that the calendar works from, with the usual level of their main
 * figures. The table is kept as text, one country to a row, and parsed once when the module loads.
 * Countries whose currency is among the assets take their interest rate from there, and the others
 * carry their own in a last column.
 */
import { assets } from '../world/catalogue/assets.ts';

/** A country as its statistics office sees it. */
export type Country = {
  /** As the service writes it: the United Kingdom is "UK". */
  code: string;
  /**
   * Written to fit into the middle of a sentence, with its article where it needs one, as in "the
   * euro area".
   */
  name: string;
  /**
   * Also the key under which the interest is looked up among the assets when the row has none.
   */
  currency: string;
  /**
   * An IANA name. The release hour is local to it, so the moment in UTC shifts with daylight
   * saving time.
   */
  zone: string;
  /** How much markets care: 3 for the largest, 1 for the small. */
  weight: 1 | 2 | 3;
  /** When figures come out, in minutes since local midnight. */
  hour: number;
  /** What moves with its figures. */
  symbols: readonly string[];
  /** In per cent, as the figures have them on a usual day. */
  inflation: number;
  unemployment: number;
  growth: number;
  /** The policy rate. */
  interest: number;
};

/**
 * Depends on the order of the columns. The `!` marks below check nothing at run time: a row that
 * lacks its growth leaves it undefined, and one that ends before the hour throws while the module
 * loads.
 */
const read = (text: string): Country[] =>
  text
    .trim()
    .split('\n')
    .map((line) => {
      // Columns are parted by two spaces or more, so single spaces can stay inside a name such as
      // "South Africa" and between symbols. A double space between two symbols would start a new
      // column and push the figures out of place.
      const [code, name, currency, zone, weight, hour, symbols, ...figures] = line.trim().split(/ {2,}/);
      // "8:30" gives 8 and 30, which become 510 minutes below.
      const [hours, minutes] = hour!.split(':').map(Number);
      // Most rows end after the growth, which leaves the interest undefined here and sends it to
      // the assets, then to 0. China's row has a fourth figure, 3, which wins over both. Because
      // the fallback uses `??`, a written 0 would be kept too.
      const [inflation, unemployment, growth, interest] = figures.map(Number);
      return {
        code: code!,
        name: name!,
        currency: currency!,
        zone: zone!,
        weight: Number(weight) as Country['weight'],
        hour: hours! * 60 + minutes!,
        symbols: symbols!.split(' '),
        inflation: inflation!,
        unemployment: unemployment!,
        growth: growth!,
        interest: interest ?? assets.get(currency!)?.interest ?? 0,
      };
    });

/** Code, name, currency, zone, weight, hour, markets, then inflation, unemployment, growth, and the interest on money that nobody trades here. */
export const countries: readonly Country[] = read(`
  US  the United States  USD  America/New_York  3  8:30  EURUSD USDJPY GBPUSD XAUUSD US500 US100 USDX USTN10  2.8  4.2  0.6
  EU  the euro area  EUR  Europe/Brussels  3  11:00  EURUSD EURGBP EURJPY EU50 DE40 BUND  2.1  6.3  0.3
  UK  the United Kingdom  GBP  Europe/London  3  7:00  GBPUSD EURGBP GBPJPY UK100 GILT  3.4  4.6  0.3
  DE  Germany  EUR  Europe/Berlin  3  8:00  EURUSD DE40 EURGBP BUND  2.2  6.2  0.2
  JP  Japan  JPY  Asia/Tokyo  3  8:30  USDJPY EURJPY GBPJPY JP225  2.7  2.5  0.2
  CN  China  CNY  Asia/Shanghai  3  9:30  USDCNH HK50 CN50 AUDUSD COPPER  0.6  5.1  1.1  3
  AU  Australia  AUD  Australia/Sydney  2  11:30  AUDUSD AUDJPY AUDNZD AU200  2.9  4.2  0.4
  CA  Canada  CAD  America/Toronto  2  8:30  USDCAD CADJPY EURCAD WTI  2.1  6.7  0.3
  CH  Switzerland  CHF  Europe/Zurich  2  8:30  USDCHF EURCHF CH20  0.4  2.8  0.3
  NZ  New Zealand  NZD  Pacific/Auckland  2  10:45  NZDUSD AUDNZD NZDJPY  2.6  5.1  0.3
  FR  France  EUR  Europe/Paris  2  8:45  EURUSD FR40 OAT  1.3  7.5  0.2
  IT  Italy  EUR  Europe/Rome  2  10:00  EURUSD IT40 BTP  1.7  6.1  0.1
  ES  Spain  EUR  Europe/Madrid  2  9:00  EURUSD ES35  2.7  10.6  0.6
  SE  Sweden  SEK  Europe/Stockholm  1  8:00  USDSEK EURSEK SE30  1.9  8.4  0.4
  NO  Norway  NOK  Europe/Oslo  1  8:00  USDNOK EURNOK BRENT  2.8  4.4  0.3
  PL  Poland  PLN  Europe/Warsaw  1  10:00  USDPLN EURPLN  3.1  5.3  0.8
  HU  Hungary  HUF  Europe/Budapest  1  8:30  USDHUF EURHUF  4.3  4.4  0.3
  CZ  Czechia  CZK  Europe/Prague  1  9:00  USDCZK EURCZK  2.5  4.3  0.5
  TR  Türkiye  TRY  Europe/Istanbul  1  10:00  USDTRY EURTRY  33.5  8.5  1
  ZA  South Africa  ZAR  Africa/Johannesburg  1  10:00  USDZAR EURZAR XPTUSD XAUUSD  3.3  32.4  0.3
  MX  Mexico  MXN  America/Mexico_City  1  6:00  USDMXN  3.8  2.7  0.3
  IN  India  INR  Asia/Kolkata  1  16:00  USDINR IN50  3.2  5.6  1.7
  KR  South Korea  KRW  Asia/Seoul  1  8:00  USDKRW  2.1  2.7  0.6
  SG  Singapore  SGD  Asia/Singapore  1  13:00  USDSGD SGDJPY  0.9  2  0.7
  HK  Hong Kong  HKD  Asia/Hong_Kong  1  16:30  USDHKD HK50  1.4  3.7  0.6
  TH  Thailand  THB  Asia/Bangkok  1  10:30  USDTHB  0.3  0.9  0.5
  SA  Saudi Arabia  SAR  Asia/Riyadh  1  9:00  BRENT WTI  2.2  3.2  0.9  4.5
  AE  the United Arab Emirates  AED  Asia/Dubai  1  9:00  BRENT WTI  1.6  2.1  1  4.2
  RU  Russia  RUB  Europe/Moscow  1  19:00  BRENT NATGAS XPDUSD  7.9  2.2  0.4  16.5
  BR  Brazil  BRL  America/Sao_Paulo  1  9:00  USDBRL COFFEE SUGAR  4.9  5.8  0.5
  DK  Denmark  DKK  Europe/Copenhagen  1  8:00  USDDKK EURDKK  1.8  2.9  0.5
  IL  Israel  ILS  Asia/Jerusalem  1  18:30  USDILS  2.9  3  0.7
  ID  Indonesia  IDR  Asia/Jakarta  1  11:00  USDIDR  2.4  4.8  1.2
`);
