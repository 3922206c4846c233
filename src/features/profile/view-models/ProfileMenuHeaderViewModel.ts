/*
 * Turns the user's profile and the active account into the labels of the menu's header. Nothing is
 * cached: each getter reads the stores anew, so the labels follow a change of account, profile or
 * language. The product and the name are undefined when the account does not supply them, while
 * the greeting falls back to a general text.
 */
import { isSpreadBetGroupCode } from '#/features/accounts/logic/spreadBetGroup';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { getGreetingName } from '../logic/getGreetingName';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly activeAccount: TradingAccount | undefined };
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToSwitchAccountModal'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly userProfileStore: Pick<UserProfileStore, 'userProfile'>;
};

/** Who is signed in, and with which account. */
export class ProfileMenuHeaderViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get greeting(): string {
    const name = getGreetingName(this.dependencies.userProfileStore.userProfile);
    return name ? this.texts.greeting(name) : this.texts.greetingFallback;
  }

  get isPro(): boolean {
    return this.dependencies.userProfileStore.userProfile?.isZelvarinPro === true;
  }

  get proTagLabel(): string {
    return this.texts.proTag;
  }

  get activeAccount(): TradingAccount | undefined {
    return this.dependencies.activeTradingAccountStore.activeAccount;
  }

  get accountDetailsAvailable(): boolean {
    return this.activeAccount !== undefined;
  }

  get accountTypeLabel(): string {
    // Without an active account this gives the live label, so accountDetailsAvailable has to tell
    // that case apart.
    return this.texts.accountType[this.activeAccount?.isDemo ? 'demo' : 'live'];
  }

  get productLabel(): string | undefined {
    const groupCode = this.activeAccount?.groupCode;
    // An absent or empty group code gives no label, where going on could name a product that is
    // not known.
    if (!groupCode) return undefined;
    return this.texts.product[isSpreadBetGroupCode(groupCode) ? 'spreadBet' : 'cfd'];
  }

  get accountName(): string | undefined {
    // A nickname of one blank trims to an empty string, which || skips, so the account name is
    // used. Two blank names give undefined.
    return this.activeAccount?.nickname?.trim() || this.activeAccount?.accountName?.trim() || undefined;
  }

  readonly onAccountSwitchPress = (): void =>
    this.dependencies.appNavigationStore.navigateToSwitchAccountModal('Profile Overview');

  private get texts() {
    return this.dependencies.localeStore.strings.profileMenuScreen.header;
  }
}
