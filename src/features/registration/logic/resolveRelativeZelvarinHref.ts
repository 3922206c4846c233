import type { ConfigStore } from '#/network/config/ConfigStore';

export type SiteConfig = Pick<ConfigStore, 'AUTH0_WEBSITE'>;

/** Makes a link that is relative to the client area absolute. Every other link stays as it is. */
export const resolveRelativeZelvarinHref = (
  href: string,
  { AUTH0_WEBSITE: site = '' }: SiteConfig,
): string => (/^\/(?!\/)/.test(href) ? `${site.replace(/\/$/, '')}${href}` : href);
