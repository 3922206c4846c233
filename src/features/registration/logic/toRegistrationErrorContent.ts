import type { OnboardingTranslation } from '#/features/onboarding/logic/resolveTranslation';
import { linkifyText } from './linkifyText';
import type { RegistrationErrorContent } from './RegistrationErrorContent';
import { resolveRelativeZelvarinHref, type SiteConfig } from './resolveRelativeZelvarinHref';

/** From the client area's text for an error: its first line is the heading, and lines with a link are steps. */
export const toRegistrationErrorContent = (
  translation: OnboardingTranslation | undefined,
  configStore: SiteConfig,
): RegistrationErrorContent | undefined => {
  if (!translation) return undefined;
  const links = (translation.links ?? []).map(({ label, href }) => ({
    label,
    href: resolveRelativeZelvarinHref(href, configStore),
  }));
  const [heading, ...lines] = (translation.mainText ?? translation.title)
    .split(/[\r\n]/)
    .map((line) => line.trim())
    .filter(Boolean);
  if (!heading) return undefined;
  const rows = lines.map((line) => {
    const segments = linkifyText(line, links);
    return { isBullet: segments.some(({ href }) => href), segments };
  });
  return { heading, rows };
};
