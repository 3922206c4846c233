import { env } from '#/network/config/env';

const FORM = '/servicedesk/customer/portal/17/group/70/create/252';
const IOS = 10622;
const OTHER_PLATFORM = 10623;

/** The form for reporting a problem, with version and platform filled in. None without a service desk. */
export const createSubmitIssueUrl = (version: string, platform: string): string | undefined => {
  const base = env.SERVICE_DESK_ADDRESS?.replace(/\/$/, '');
  if (!base) return undefined;
  const platformId = platform === 'ios' ? IOS : OTHER_PLATFORM;
  return `${base}${FORM}?customfield_10198=${encodeURIComponent(version)}&customfield_10197=${platformId}`;
};
