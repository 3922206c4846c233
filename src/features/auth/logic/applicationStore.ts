const SUFFIX = '-onboarding';

/** Where a user's application lies, encrypted, until it is sent. */
export const nameApplicationStore = (userId: string | null): string => `${userId}${SUFFIX}`;

export const isApplicationStore = (name: string): boolean => name.endsWith(SUFFIX);
