import { env } from '#/network/config/env';
import { isIOS } from '#/platform/device/isIOS';

/** The broker's page on a social network. A build that is not told its address has none. */
export type SocialLink = {
  url: string;
  /** Opens the same page in the network's own app. */
  scheme?: string;
};

const createLink = (
  url: string | undefined,
  start: string,
  id: string | undefined,
): SocialLink | undefined =>
  url ? { url, scheme: id ? `${start}${encodeURIComponent(id)}` : undefined } : undefined;

export const ZELVARIN_TWITTER_LINKS = createLink(
  env.TWITTER_ADDRESS,
  'twitter://user?screen_name=',
  env.TWITTER_HANDLE,
);

export const ZELVARIN_FACEBOOK_LINKS = createLink(
  env.FACEBOOK_ADDRESS,
  isIOS() ? 'fb://profile/' : 'fb://page/',
  env.FACEBOOK_PAGE_ID,
);

export const ZELVARIN_LINKEDIN_LINKS = createLink(
  env.LINKEDIN_ADDRESS,
  'linkedin://profile?id=',
  env.LINKEDIN_COMPANY_ID,
);

export const ZELVARIN_YOUTUBE_LINKS = createLink(
  env.YOUTUBE_ADDRESS,
  'vnd.youtube://channel/',
  env.YOUTUBE_CHANNEL_ID,
);
