import { stripHtmlTags } from './stripHtmlTags';

export type TextLink = { href: string; label: string };

const ANCHOR = /<a\b[^>]*?\shref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))[^>]*>(.*?)<\/a\s*>/gis;

/** The links in a piece of HTML. One without a text is called after its address. */
export const parseHtmlAnchorLinks = (html: string): TextLink[] =>
  Array.from(html.matchAll(ANCHOR), ([, quoted, singleQuoted, bare, content]) => {
    const href = (quoted ?? singleQuoted ?? bare ?? '').trim();
    return { href, label: stripHtmlTags(content) || href };
  }).filter(({ href }) => href);
