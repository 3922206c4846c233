import type { ChartSeparatorConfig } from '../messages/MessageToPage';

const DAY_SECONDS = 86_400;
const MOST_DIGITS = 12;

const timeStyles = {
  year: { year: 'numeric' },
  month: { month: 'short' },
  day: { day: 'numeric', month: 'short' },
  clock: { hour: '2-digit', minute: '2-digit' },
  date: { day: 'numeric', month: 'short', year: 'numeric' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

export type TimeStyle = keyof typeof timeStyles;

/** How the page writes numbers and times. Times are seconds since the epoch, as those of bars. */
export class ChartFormats {
  /** The instrument's decimals. */
  digits = 2;
  language = 'en';
  isIntraday = true;

  private separators: ChartSeparatorConfig = { decimalSeparator: '.', thousandSeparator: ',' };
  private readonly timeFormats = new Map<TimeStyle, Intl.DateTimeFormat>();

  setDigits(digits: number | undefined): void {
    if (digits !== undefined && Number.isInteger(digits) && digits >= 0) {
      this.digits = Math.min(digits, MOST_DIGITS);
    }
  }

  setSeparators({ decimalSeparator, thousandSeparator }: ChartSeparatorConfig): void {
    if (typeof decimalSeparator !== 'string' || typeof thousandSeparator !== 'string') return;
    if (decimalSeparator && decimalSeparator !== thousandSeparator) {
      this.separators = { decimalSeparator, thousandSeparator };
    }
  }

  setLanguage(language: string): void {
    try {
      this.language = Intl.getCanonicalLocales(language.replaceAll('_', '-'))[0] ?? 'en';
    } catch {
      this.language = 'en';
    }
    this.timeFormats.clear();
  }

  readonly number = (value: number, digits: number): string => {
    const fixed = Math.abs(value).toFixed(digits);
    const [whole = '', fraction] = fixed.split('.');
    const { decimalSeparator, thousandSeparator } = this.separators;
    return (
      (value < 0 && /[1-9]/.test(fixed) ? '-' : '') +
      whole.replace(/\B(?=(\d{3})+$)/g, () => thousandSeparator) +
      (fraction ? decimalSeparator + fraction : '')
    );
  };

  readonly price = (value: number): string => this.number(value, this.digits);

  /** A bar's whole time: its date, and its time of day when it is shorter than a day. */
  readonly time = (time: number): string =>
    this.isIntraday ? `${this.timeAs('day', time)} ${this.timeAs('clock', time)}` : this.timeAs('date', time);

  /**
   * The date whose UTC fields are those that the user reads. Bars of a day and longer have the same date all
   * over the world, and one that begins on the evening before belongs to the next day.
   */
  toShownDate(time: number): Date {
    if (!this.isIntraday) return new Date(Math.round(time / DAY_SECONDS) * DAY_SECONDS * 1000);
    return new Date((time - new Date(time * 1000).getTimezoneOffset() * 60) * 1000);
  }

  timeAs(style: TimeStyle, time: number): string {
    let format = this.timeFormats.get(style);
    if (!format) {
      format = new Intl.DateTimeFormat(this.language, {
        ...timeStyles[style],
        timeZone: 'UTC',
        // The language says so where the device counts twelve hours.
        hourCycle: new Intl.Locale(this.language).hourCycle ?? 'h23',
        calendar: 'gregory',
        numberingSystem: 'latn',
      });
      this.timeFormats.set(style, format);
    }
    return format.format(this.toShownDate(time));
  }
}
