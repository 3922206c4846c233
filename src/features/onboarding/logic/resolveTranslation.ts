import { parseHtmlAnchorLinks, type TextLink } from './parseHtmlAnchorLinks';
import { stripHtmlTags } from './stripHtmlTags';

/** The client area's texts in one language, by key. They may hold HTML and placeholders in braces. */
export type TranslationSet = Readonly<Record<string, string>>;

export type Substitutions = Readonly<Record<string, string>>;

export type OnboardingTranslation = {
  title: string;
  /** What fills the first placeholder. */
  subtext?: string;
  /** The text with its placeholders filled. */
  mainText?: string;
  links?: TextLink[];
};

const PLACEHOLDER = /\{([^}]+)\}/g;

/** The first of several links to one address stands for all. */
const collectLinks = (html: string): Pick<OnboardingTranslation, 'links'> => {
  const links = parseHtmlAnchorLinks(html);
  const distinct = links.filter(
    ({ href }, index) => links.findIndex((other) => other.href === href) === index,
  );
  return distinct.length > 0 ? { links: distinct } : {};
};

/** A placeholder takes its value from the caller, else from the text whose key is this one with its name. */
export const resolveTranslation = (
  texts: TranslationSet,
  key: string,
  defaultText: string | null | undefined,
  substitutions: Substitutions = {},
): OnboardingTranslation => {
  // The device keeps whatever the client area has sent.
  const find = (name: string) => (typeof texts[name] === 'string' ? texts[name] : undefined);
  const text = find(key);
  if (!text || text === key) return { title: defaultText ?? key };

  const names = Array.from(text.matchAll(PLACEHOLDER), ([, name = '']) => name);
  if (names.length === 0) return { title: stripHtmlTags(text), ...collectLinks(text) };

  const findValue = (name: string) => substitutions[name] ?? find(`${key}-${name.toLowerCase()}`);
  const subtext = names.map(findValue).find((value) => value !== undefined);
  const filled = text.replace(PLACEHOLDER, (_, name: string) => findValue(name) ?? '');
  return {
    title: stripHtmlTags(subtext === undefined ? text : text.replace(PLACEHOLDER, '')),
    ...(subtext !== undefined && { subtext: stripHtmlTags(subtext) }),
    mainText: stripHtmlTags(filled.replace(PLACEHOLDER, '')),
    ...collectLinks(filled),
  };
};
