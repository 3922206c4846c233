import { when } from 'mobx';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { redactUrlSearchParams } from '#/features/client-area/logic/scaUrl';
import { logger } from '#/logging/logger';
import type { LinkContext, LinkRoute } from './LinkRoute';
import { splitLink } from './parseLink';

/** Lets the app come to the front before a page opens over it. */
const DELAY_MS = 1000;

export type WithdrawRouteStores = { readonly navigationStore: { readonly hasScreens: boolean } };

/** Opens the client area where a withdrawal goes on. */
export class WithdrawRoute implements LinkRoute {
  private readonly stores: WithdrawRouteStores;

  constructor(stores: WithdrawRouteStores) {
    this.stores = stores;
  }

  handle({ url }: LinkContext): boolean {
    if (!url.includes('withdraw')) return false;
    this.openWithdrawal(url);
    return true;
  }

  private async openWithdrawal(url: string): Promise<void> {
    try {
      await new Promise((resolve) => setTimeout(resolve, DELAY_MS));
      // By now the build may have turned out to be retired.
      await when(() => this.stores.navigationStore.hasScreens);
      const { query = '' } = splitLink(url) ?? {};
      await launchSca({ pathname: `/wallet/withdrawal/redirect?${query}` });
    } catch (error) {
      logger.error(`[WithdrawRoute] Failed to process withdraw URL: ${redactUrlSearchParams(url)}`, error);
    }
  }
}
