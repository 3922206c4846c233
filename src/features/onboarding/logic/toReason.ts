import { stripHtmlTags } from './stripHtmlTags';

const LONGEST = 300;
const PAGE = /<(!doctype|html|head|body|script|style)\b/i;
/** One word in plain letters, such as "validators.required", "null" and an address. */
const CODE = /^[!-~]*$/;
/** Of a record, of HTML or of a program's constant. */
const SYNTAX = /[{}[\]\\]|&#?\w+;|[A-Z\d]_[A-Z\d]/;

/** What the client area's own words tell people. A page, a record or a code tells them nothing. */
export const toReason = (message: string): string | undefined => {
  if (PAGE.test(message)) return undefined;
  const letters = [...stripHtmlTags(message.slice(0, 10 * LONGEST))];
  const text = letters.slice(0, LONGEST).join('').trim();
  if (CODE.test(text) || SYNTAX.test(text)) return undefined;
  return letters.length > LONGEST ? `${text}…` : text;
};
