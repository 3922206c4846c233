/** In digits alone, so they read the same in every language. */
export const dateFormats = {
  dayTimeNumbersDashedFull: 'dd-MM-yyyy HH:mm',
  dayTimeNumbersDashedSecondsFull: 'dd-MM-yyyy HH:mm:ss',
} as const;

type DateFormat = (typeof dateFormats)[keyof typeof dateFormats];

/** A moment given as ISO text, in the device's time zone. Empty for a text that is no date. */
export const dateFormatter = (value: string, format: DateFormat): string => {
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return '';
  const fields: Record<string, number> = {
    yyyy: date.getFullYear(),
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  };
  return format.replace(/[a-z]+/gi, (field) => String(fields[field]).padStart(field.length, '0'));
};
