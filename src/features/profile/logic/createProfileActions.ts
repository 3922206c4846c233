/*
 * Turns presses in the profile menu into tracking, web pages, screens of the app and calls to the
 * stores. Most web pages go through `withLightBars` and `launchScaURL`: the system bars turn
 * light, the page opens, and the drawer closes if the page reports success. `createProfileActions`
 * binds this to the given stores and adds the guest actions. It keeps no state itself, since
 * whether the drawer is open is held in a state shared with other code.
 */
import { toTradingAccountId } from '#/features/accounts/logic/TradingAccount';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import {
  type AccountTypes,
  accountTypes,
  FundTypes,
  type MenuURLTypes,
  menuURLTypes,
  resolveFundScaPathname,
} from '#/features/client-area/logic/clientAreaPaths';
import { createUpgradeToLive } from '#/features/client-area/logic/createUpgradeToLive';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { promptCreateAccount } from '#/features/client-area/logic/promptCreateAccount';
import { logger } from '#/logging/logger';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { closeSideMenu, createGuestActions } from './createGuestActions';
import { createLogOutSheet } from './createLogOutSheet';
import { openSideMenu } from './openSideMenu';

/**
 * Put together from the parameters of the helpers that receive these stores. When a helper comes
 * to need another store, the compiler asks the callers of `createProfileActions` for it.
 */
type Stores = Parameters<typeof createGuestActions>[0] &
  Parameters<typeof openSideMenu>[0] &
  Parameters<typeof promptCreateAccount>[0] &
  Parameters<typeof createUpgradeToLive>[0] & {
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      | 'navigateToDeposit'
      | 'navigateToHistory'
      | 'navigateToProfileMenuSettings'
      | 'navigateToTradingSettings'
      | 'navigateToWebView'
    >;
    readonly authStore: Pick<MobileAuthStore, 'logout'>;
    readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
    readonly tradingAccountsStore: Pick<TradingAccountsStore, 'refreshAfterAccountCreation'>;
  };

const LOCATION = 'Profile Drawer';
const FUND_TEXTS = {
  depositDemo: 'Deposit',
  depositLive: 'Deposit',
  withdraw: 'Withdraw',
  transfer: 'Transfer',
} as const;

/**
 * The light style lasts as long as `run` does. The `finally` takes it off again even when `run`
 * throws, as the bars would otherwise keep it, and the result or error still reaches the caller.
 */
const withLightBars = async <Result>(run: () => Promise<Result>): Promise<Result> => {
  const pop = pushSystemBarStyle('light');
  try {
    return await run();
  } finally {
    pop();
  }
};

/** Whoever leaves the page unfinished comes back to the drawer. */
const launchScaURL = async (pathname: string, title?: string): Promise<void> => {
  // A launch that rejects is not caught here, so it passes to the caller and leaves the drawer as
  // it was.
  const { type } = await launchSca({ pathname, title });
  if (type === 'success') closeSideMenu();
};

const openMenuPage = (type: `${MenuURLTypes}`) => withLightBars(() => launchScaURL(menuURLTypes[type]));

/** What the rows of the older profile menu do. Other screens lead to the same places through them. */
export const createProfileActions = (stores: Stores) => {
  const { analyticsStore, appNavigationStore, authStore, featureFlagsStore, tradingAccountsStore } = stores;
  const openUpgradeToLive = createUpgradeToLive(stores);

  const trackPress = (linkText: string, location = LOCATION) =>
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: linkText, location });

  // Catches a failed reload and only logs it, so that `onTradeAccountPress` goes on to the new
  // account all the same. The flag is read at the time of the reload, not when the actions are
  // built.
  const loadNewAccount = async () => {
    try {
      if (featureFlagsStore.get('FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08').payload) {
        await tradingAccountsStore.refreshAfterAccountCreation();
      } else await tradingAccountsStore.onRefresh();
    } catch (error) {
      logger.info('[onTradeAccountPress] account refresh error', error);
    }
  };

  return {
    ...createGuestActions(stores),
    openSideMenu: () => openSideMenu(stores),
    closeSideMenu,
    onViewProfile: openMenuPage,
    onApplyProAccount: openMenuPage,

    handleLogout: () => {
      // The drawer closes before the question is shown, so it stays closed when the user answers
      // no. The log-out itself runs only from the confirming option.
      closeSideMenu();
      // The store logs a failure.
      const logOut = () => authStore.logout({ reason: LogoutReason.USER_INITIATED }).catch(() => {});
      actionSheetHost.show(createLogOutSheet(stores.localeStore.strings.hooks.useAuth0.logout, logOut));
    },

    onUpgradeToLivePress: async (type: `${MenuURLTypes}`) => {
      // The page is handed over as a callback instead of being opened here. If it runs and
      // succeeds, `launchScaURL` has already closed the drawer, and closing it once more below
      // only sets the same false again.
      const isResumed = await withLightBars(() => openUpgradeToLive(() => launchScaURL(menuURLTypes[type])));
      if (isResumed) closeSideMenu();
    },

    onFundPress: async (type: `${FundTypes}`, accountId?: string) => {
      trackPress(FUND_TEXTS[type]);
      // The flag counts for live deposits alone. A demo deposit, a withdrawal or a transfer goes
      // to the web page whatever the flag says.
      const isNative =
        type === FundTypes.DepositLive && featureFlagsStore.get('QUICK_DEPOSIT_SCREEN_2026_02').payload;
      if (isNative) {
        closeSideMenu();
        appNavigationStore.navigateToDeposit();
        return;
      }
      // The accounts are reloaded once the page is gone, even if the user cancelled it. The way
      // through the app's own deposit screen has returned before this and does not reload.
      await withLightBars(() => launchScaURL(resolveFundScaPathname(type, accountId)));
      // The store logs a failure.
      await tradingAccountsStore.onRefresh().catch(() => {});
    },

    onSettingsPress: () => {
      closeSideMenu();
      if (featureFlagsStore.getStable('PROFILE_MENU_SETTINGS_REDESIGN_2026_07').payload) {
        appNavigationStore.navigateToProfileMenuSettings();
      } else appNavigationStore.navigateToTradingSettings();
    },

    /** An account that was made on the page becomes the active one. */
    onTradeAccountPress: async (type: `${AccountTypes}`) => {
      const result = await withLightBars(() =>
        launchSca({ pathname: accountTypes[type] }, { inAppBrowserBehaviour: true }),
      );
      // Closes whatever the page reported, unlike `launchScaURL`, which does so only on success.
      closeSideMenu();
      // A page that was left early, or a success that names no account, ends the action here with
      // neither a reload nor a switch.
      const login = result.type === 'success' ? result.searchParams?.accountId : undefined;
      if (!login) return;
      // The reload is awaited first, so the switch comes after the list has had its chance to take
      // in the new account. A login of `77` is then passed on as `default:77`.
      await loadNewAccount();
      stores.switchTradingAccountInteractor.ensureActiveAccount(toTradingAccountId(login));
    },

    /** Without a link, the title tells the page. */
    onLinkPressed: (title: string, link?: string) => appNavigationStore.navigateToWebView({ title, link }),

    handleReferFriend: async (title: string, pathname: string) => {
      trackPress('Refer a Friend');
      await launchScaURL(pathname, title);
    },

    onAddTradingAccount: async () => {
      // Closed before the prompt, so a user who backs out of it does not return to the drawer.
      closeSideMenu();
      await withLightBars(() => promptCreateAccount(stores));
    },

    navigateToHistory: (options: { openDrawerOnBack?: boolean; location: string }) => {
      // Tracked under the caller's location in place of the default `Profile Drawer`, since other
      // screens lead here too. The drawer is left as it is.
      trackPress('History', options.location);
      appNavigationStore.navigateToHistory(options);
    },
  };
};
