/** The boxes of a date, in their order, with the digits that each takes. */
export const BOX_LENGTHS = { day: 2, month: 2, year: 4 } as const;

export type DateBox = keyof typeof BOX_LENGTHS;
export type DateParts = Record<DateBox, string>;

const PLACEHOLDERS: DateParts = { day: 'DD', month: 'MM', year: 'YYYY' };

/** "31-3-" holds a day and a month. */
export const splitValue = (value: string): DateParts => {
  const [day = '', month = '', year = ''] = value.split('-');
  return { day, month, year };
};

export const composeValue = ({ day, month, year }: DateParts): string =>
  day || month || year ? `${day}-${month}-${year}` : '';

export const getPlaceholders = (placeholder: string): DateParts => {
  const { day, month, year } = splitValue(placeholder);
  return {
    day: day || PLACEHOLDERS.day,
    month: month || PLACEHOLDERS.month,
    year: year || PLACEHOLDERS.year,
  };
};

/** Arabic and Persian keyboards type the digits of their own script. Either row of them begins at a multiple of 16. */
export const toWesternDigits = (text: string): string =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16));

export const sanitizeDigits = (text: string, length: number): string =>
  toWesternDigits(text)
    .replace(/[^0-9]/g, '')
    .slice(0, length);
