import { readTokenClaims } from './readTokenClaims';

/** What a social sign-in tells about a person. At least one of them is there. */
export type SocialUserProfile = { email?: string; firstName?: string; lastName?: string };

const SOCIAL_IDENTITIES = ['google-oauth2|', 'apple|'];

const toText = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined;

export const toSocialUserProfile = (
  email: unknown,
  firstName: unknown,
  lastName: unknown,
): SocialUserProfile | undefined => {
  const profile = { email: toText(email), firstName: toText(firstName), lastName: toText(lastName) };
  return Object.values(profile).some(Boolean) ? profile : undefined;
};

/** With `isSocialOnly`, somebody who signed in with a password has no such profile. */
export const getSocialUserProfileFromToken = (
  idToken: string | undefined,
  isSocialOnly: boolean,
): SocialUserProfile | undefined => {
  const claims = readTokenClaims(idToken);
  if (!claims) return undefined;
  const identity = toText(claims.sub) ?? '';
  if (isSocialOnly && !SOCIAL_IDENTITIES.some((start) => identity.startsWith(start))) return undefined;
  return toSocialUserProfile(claims.email, claims.given_name, claims.family_name);
};

/** Lays what `over` knows over what `base` knows. */
export const mergeSocialUserProfiles = (
  base: SocialUserProfile | undefined,
  over: SocialUserProfile | undefined,
): SocialUserProfile | undefined =>
  toSocialUserProfile(
    over?.email || base?.email,
    over?.firstName || base?.firstName,
    over?.lastName || base?.lastName,
  );
