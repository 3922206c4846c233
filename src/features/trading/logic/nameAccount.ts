import type { LocaleStore } from '#/localisation/LocaleStore';

/** For news of an account that is no longer in use, which would otherwise read as news of the one that is. */
export const nameAccount = (
  strings: LocaleStore['strings'],
  login: string | undefined,
  title: string,
): string => `${strings.portfolioScreen.overview.account.switchAccounts.toasts.account} ${login}: ${title}`;
