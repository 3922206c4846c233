/** Opening delimiters whose closing one differs. */
const CLOSING: Readonly<Record<string, string>> = { '(': ')', '[': ']', '{': '}', '<': '>' };

/** PHP's flags, and what they are called here. "D" says of the end what always holds here. */
const FLAGS: Readonly<Record<string, string>> = { i: 'i', m: 'm', s: 's', u: 'u', D: '' };

/** What this engine would read without complaint, and as something else. */
const MEANS_SOMETHING_ELSE = /\[\[:|\\(?:[aeGhHKNQRVX]|x\{)/;

/** A repeated group that repeats within: some texts would keep the engine busy for hours. */
const MAY_NEVER_END = /(?:[*+]|,\})[^(]*\)(?:[*+]|\{\d+,\})/;

/** Reads a pattern such as "/^[a-z]+$/i"; nothing when it cannot be read here, or had better not be run. */
export const parsePhpPattern = (text: string): RegExp | undefined => {
  const opening = text.charAt(0);
  const end = text.lastIndexOf(CLOSING[opening] ?? opening);
  const flags = [...text.slice(end + 1)].map((flag) => FLAGS[flag]);
  const source = text.slice(1, end).replace(/\\([AzZ])/g, (_, anchor) => (anchor === 'A' ? '^' : '$'));
  const isReadable = end > 0 && /[^\w\s\\]/.test(opening) && !flags.includes(undefined);
  if (!isReadable || MEANS_SOMETHING_ELSE.test(source) || MAY_NEVER_END.test(source)) return undefined;
  // Without this flag, the names of kinds of letters would be taken for the letters of those names.
  if (/\\[pP]\{/.test(source) && !flags.includes('u')) flags.push('u');
  try {
    return new RegExp(source, flags.join(''));
  } catch {
    return undefined;
  }
};
