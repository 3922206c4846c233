import { stripInvisibleChars } from './stripInvisibleChars';

/** The plain text of a piece of HTML, with its paragraphs and line breaks. */
export const stripHtmlTags = (html = ''): string =>
  stripInvisibleChars(
    html
      .replace(/<\/p\s*>/gi, '\n\n')
      .replace(/<br\s*\/?\s*>/gi, '\n')
      .replace(/<[^>]*>/g, ''),
  )
    .replace(/\n[ \t]+/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
