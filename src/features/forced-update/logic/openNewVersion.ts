import { openLink } from '#/platform/web-pages/openLink';

/** The phone's store has the newest build. */
export const openNewVersion = async (marketLink: string | undefined): Promise<void> => {
  if (marketLink) await openLink(marketLink);
};
