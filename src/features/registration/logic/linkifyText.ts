import type { TextLink } from '#/features/onboarding/logic/parseHtmlAnchorLinks';

export type TextSegment = { text: string; href?: string };

/** Cuts a text into segments, of which those that show a link's label lead to its address. */
export const linkifyText = (text: string, links: readonly TextLink[]): TextSegment[] => {
  // Of two labels that begin at the same place, the longer one is meant.
  const [first] = links
    .map((link) => ({ ...link, start: text.indexOf(link.label) }))
    .filter(({ label, start }) => label && start >= 0)
    .sort((one, other) => one.start - other.start || other.label.length - one.label.length);
  if (!first) return [{ text }];
  const { start, label, href } = first;
  return [
    { text: text.slice(0, start) },
    { text: label, href },
    ...linkifyText(text.slice(start + label.length), links),
  ].filter((segment) => segment.text);
};
