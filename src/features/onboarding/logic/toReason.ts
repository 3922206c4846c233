import { stripHtmlTags } from './stripHtmlTags';

const LONGEST = 300;
const PAGE = /<(!doctype|html|head|body|script|style)\b/i;
/** Of HTML or of a record. */
const SYNTAX = /[<>{}[\]\\]|&#?\w+;/;
const WORD = /^["'“‘(]?\p{L}[\p{L}\p{M}'’-]*[.,;:!?)"'”’]*$/u;
/** As in Chinese and Thai, where no spaces part the words. */
const UNPARTED = /\p{Lo}{4}/u;
/** Fewer are a label, such as "Validation failed" or "Bad Request". */
const FEWEST_WORDS = 3;

/** What the client area's own words tell people. A page, a record, a code or a label tells them nothing. */
export const toReason = (message: string): string | undefined => {
  if (PAGE.test(message)) return undefined;
  const letters = [...stripHtmlTags(message.slice(0, 10 * LONGEST))];
  const text = letters.slice(0, LONGEST).join('').trim();
  const isSentence =
    UNPARTED.test(text) || text.split(/\s+/).filter((word) => WORD.test(word)).length >= FEWEST_WORDS;
  if (!isSentence || SYNTAX.test(text)) return undefined;
  return letters.length > LONGEST ? `${text}…` : text;
};
