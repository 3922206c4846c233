import type { ActionSheetContent, ActionSheetController } from '#/features/accounts/logic/ActionSheetContent';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { logger } from '#/logging/logger';
import { createSCALiveAccountPathname } from './clientAreaPaths';
import { launchSca } from './launchSca';
import { openCompleteSocialRegistration } from './socialRegistration';

type Stores = Parameters<typeof openCompleteSocialRegistration>[0] & {
  readonly authStore: Pick<MobileAuthStore, 'isAuthorized' | 'tryToRefreshTokens'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'onRefresh'>;
};

/** Opens the page on which the user makes a live account, and looks for it afterwards. Never fails. */
export const promptCreateAccount = (stores: Stores): Promise<void> =>
  openCompleteSocialRegistration(stores, async () => {
    try {
      await launchSca({ pathname: createSCALiveAccountPathname }, { inAppBrowserBehaviour: true });
      // The present tokens do not know an account that was made after them. It is listed all the same.
      await stores.authStore.tryToRefreshTokens({ forceRefresh: true }).catch(() => {});
      if (stores.authStore.isAuthorized) await stores.tradingAccountsStore.onRefresh();
    } catch (error) {
      logger.error('[usePromptCreateAccount] Unexpected error:', error);
    }
  });

type SheetTexts = { title: string; primaryButton: string; secondaryButton: string };

const SHEET = 'noAccountSheet';

/** Asks whether the user wants an account. */
export const createAccountSheet = (
  { title, primaryButton, secondaryButton }: SheetTexts,
  { onAccept, controller }: { onAccept: () => unknown; controller: Pick<ActionSheetController, 'hide'> },
): ActionSheetContent => ({
  id: SHEET,
  title,
  options: [
    {
      id: 1,
      title: primaryButton,
      testID: `${SHEET}.primary.btn`,
      buttonType: 'Primary',
      onPress: onAccept,
    },
    {
      id: 2,
      title: secondaryButton,
      testID: `${SHEET}.secondary.btn`,
      buttonType: 'Link',
      onPress: () => controller.hide(SHEET),
    },
  ],
});
