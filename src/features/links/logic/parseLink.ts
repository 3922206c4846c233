/** Scheme, host with what stands around it, path and query. */
const LINK = /^([a-z][a-z\d+.-]*):(?:\/\/([^/\\?#]*))?([^?#]*)(?:\?([^#]*))?/i;

type LinkParts = { scheme: string; host: string; path: string; query: string };

/**
 * Phones and browsers take web addresses apart alike, but not links with a scheme of one's own: some lose the
 * host of those, some its capitals.
 */
export const splitLink = (link: string): LinkParts | undefined => {
  const match = LINK.exec(link);
  if (!match) return undefined;
  const [, scheme = '', authority = '', path = '', query = ''] = match;
  return {
    scheme: scheme.toLowerCase(),
    host: authority.slice(authority.lastIndexOf('@') + 1).replace(/:\d*$/, ''),
    path,
    query,
  };
};

/** Nothing for a text that is no link. Of a key that is given twice the last value counts. */
export const parseQueryParams = (
  url: string,
): { url: string; queryParams: Readonly<Record<string, string>> } | null => {
  const link = splitLink(url);
  return link ? { url, queryParams: Object.fromEntries(new URLSearchParams(link.query)) } : null;
};

const parseSegments = (text: string): string[] => text.split('/').filter(Boolean);

/** The names in a link, beginning with its host: the app's own links name the screen there. */
export const extractSegmentsFromUrl = (url: string): string[] => {
  const link = splitLink(url);
  return link ? parseSegments(`${link.host}/${link.path}`) : [];
};
