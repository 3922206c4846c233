// As browsers read an address: blanks and control characters around it do not count, line breaks and tabs nowhere.
// Looked for from its beginning alone, a long row of blanks takes no time.
// biome-ignore lint/suspicious/noControlCharactersInRegex: these are the characters that hide a scheme
const AROUND = /^[\u0000-\u0020]+|(?<![\u0000-\u0020])[\u0000-\u0020]+$/g;
const WITHIN = /[\t\n\r]/g;

const SAFE = /^(https?:\/\/|mailto:)/i;

/** An address of somebody else's text, if it may be opened. Other schemes can start anything. */
export const toSafeLink = (address: string | undefined): string | undefined => {
  const link = address?.replace(WITHIN, '').replace(AROUND, '') ?? '';
  return SAFE.test(link) && URL.canParse(link) ? link : undefined;
};
