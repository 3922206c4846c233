import { stripHtmlTags } from './stripHtmlTags';

const LONGEST = 300;
const PAGE = /<(!doctype|html|head|body|script|style)\b/i;
/** Of HTML or of a record. */
const SYNTAX = /[<>{}[\]\\]|&#?\w+;/;
const WORD = /^["'“‘(]?\p{L}[\p{L}\p{M}'’-]*[.,;:!?)"'”’]*$/u;
/** As in Chinese and Thai, where no spaces part the words. */
const UNPARTED = /\p{Lo}{4}/u;

const isPlain = (text: string): boolean => {
  const pieces = text.split(/\s+/);
  const words = pieces.filter((piece) => WORD.test(piece));
  return UNPARTED.test(text) || (words.length > 1 && words.length > pieces.length / 2);
};

/** What the client area's own words tell people. A page, a record or a code tells them nothing. */
export const toReason = (message: string): string | undefined => {
  if (PAGE.test(message)) return undefined;
  const letters = [...stripHtmlTags(message.slice(0, 10 * LONGEST))];
  const text = letters.slice(0, LONGEST).join('').trim();
  if (SYNTAX.test(text) || !isPlain(text)) return undefined;
  return letters.length > LONGEST ? `${text}…` : text;
};
