const ISOLATE = { ltr: '\u2066', rtl: '\u2067' };
const END_OF_ISOLATE = '\u2069';

/** Marks a text so that it runs in this direction, whichever way the text around it runs. */
export const changeTextDirection = (text: string, direction: 'ltr' | 'rtl'): string =>
  `${ISOLATE[direction]}${text}${END_OF_ISOLATE}`;
