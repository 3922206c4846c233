import { stripInvisibleChars } from '#/features/onboarding/logic/stripInvisibleChars';

/** The name by which the user is greeted. Empty when nothing of it could be seen. */
export const getGreetingName = (profile: { firstName?: string | null } | undefined): string =>
  stripInvisibleChars(profile?.firstName ?? '').trim();
