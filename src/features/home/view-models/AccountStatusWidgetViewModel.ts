/*
 * Works out the single next step for the user from the sign-in, registration, profile and account
 * stores, and runs it on a press. The state is derived afresh from the stores and steers the
 * texts, the visibility, the dismissal and the step. A banner view model of its own supplies the
 * advice for an unused live account and remembers the dismissal. A command store lets one press
 * run at a time.
 */
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { deriveIdentityState } from '#/features/onboarding/logic/deriveIdentityState';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { AccountStatusSCA } from '#/network/client-area/clientAreaReplies';
import { CommandStore } from '#/state/CommandStore';
import { createNextSteps, type NextStep } from '../logic/createNextSteps';
import { findOpenStep } from '../logic/findOpenStep';
import { findStepToLive } from '../logic/findStepToLive';
import { type ContextualBannerStores, ContextualBannerViewModel } from './ContextualBannerViewModel';

/**
 * These names are also parts of the translation keys, so "fund" reads
 * homeScreen.accountStatusWidget.fund.cta. Renaming one means renaming its texts.
 */
export type AccountStatusWidgetState =
  | 'unauthenticated'
  | 'completeRegistration'
  | 'completeApplication'
  | 'knowledgeCheck'
  | 'completeVerification'
  | 'documentsPending'
  | 'goLive'
  | 'fund'
  | 'pushToTrade';

type Stores = ContextualBannerStores &
  Parameters<typeof isSignedOut>[0] & {
    readonly localeStore: Pick<LocaleStore, 't'>;
    readonly tradingAccountsStore: Pick<TradingAccountsStore, 'demoTradingAccounts' | 'reload'>;
    readonly userProfileStore: Pick<
      UserProfileStore,
      'isFresh' | 'isPendingApplicationStatus' | 'isPendingApprovalStatus' | 'userProfile' | 'verification'
    >;
  };

/**
 * Several states share a step, and the record type makes the compiler ask for an entry when a
 * state is added.
 */
const STEPS: Record<AccountStatusWidgetState, NextStep> = {
  unauthenticated: 'signUp',
  completeRegistration: 'createAccount',
  completeApplication: 'completeApplication',
  knowledgeCheck: 'verify',
  completeVerification: 'verify',
  documentsPending: 'exploreMarkets',
  goLive: 'verify',
  fund: 'deposit',
  pushToTrade: 'exploreMarkets',
};

/** These end with what the user or the broker does about them. */
const LASTING_STATES: ReadonlySet<AccountStatusWidgetState> = new Set([
  'unauthenticated',
  'completeVerification',
  'documentsPending',
]);

const PLACE = 'Home - Account Status Widget';

/** The one step that comes next on the way from a guest to a client who trades. */
export class AccountStatusWidgetViewModel {
  private readonly stores: Stores;
  /**
   * Belongs to this widget alone: hiding it here leaves a banner made elsewhere visible.
   */
  private readonly banner: ContextualBannerViewModel;
  private readonly press: CommandStore<unknown, AccountStatusWidgetState>;

  constructor(stores: Stores) {
    this.stores = stores;
    this.banner = new ContextualBannerViewModel(stores);
    const steps = createNextSteps(stores);
    // The state comes in as an argument, so the step is the one that was offered at the press,
    // even if the stores change meanwhile.
    this.press = new CommandStore<unknown, AccountStatusWidgetState>((state) => steps[STEPS[state]](), {
      onError: (error) => logger.error('[AccountStatusWidgetViewModel] The next step failed', error),
    });
  }

  /** Nothing as long as it is not known. */
  get widgetState(): AccountStatusWidgetState | undefined {
    // The order decides. Being signed in comes first, then the registration, then the accounts,
    // and a live account, even a temporary one, goes before the demo rules. A session that is
    // still being restored gives undefined instead of an invitation to sign up.
    const { authStore, registrationStatusStore, tradingAccountsStore, userProfileStore } = this.stores;
    if (!authStore.isAuthorized) return isSignedOut(this.stores) ? 'unauthenticated' : undefined;
    if (registrationStatusStore.isPending) return 'completeRegistration';
    if (!tradingAccountsStore.hasTradingAccounts) return this.stateWithoutAccount;
    return tradingAccountsStore.liveTradingAccounts.length > 0
      ? this.stateWithLive
      : (findStepToLive(userProfileStore) ?? findOpenStep(userProfileStore));
  }

  get isVisible(): boolean {
    // A guest sees the widget whatever was dismissed. For the other states one flag counts, and
    // nothing here sets it back, so hiding "goLive" hides a later "fund" too.
    const { widgetState } = this;
    return widgetState === 'unauthenticated' || (!!widgetState && !this.banner.isCardHidden);
  }

  get isDismissible(): boolean {
    return !!this.widgetState && !LASTING_STATES.has(this.widgetState);
  }

  get isCtaBusy(): boolean {
    return this.press.isLoading;
  }

  get subtitle(): string | undefined {
    const { widgetState: state } = this;
    return state && state !== 'unauthenticated'
      ? this.stores.localeStore.t(`homeScreen.accountStatusWidget.${state}.subtitle`)
      : undefined;
  }

  readonly getTitle = (state: AccountStatusWidgetState): string =>
    this.stores.localeStore.t(`homeScreen.accountStatusWidget.${state}.title`);

  /**
   * The label also goes into the tracked event, which therefore carries the text in the user's
   * language.
   */
  readonly getCtaLabel = (state: AccountStatusWidgetState): string =>
    this.stores.localeStore.t(`homeScreen.accountStatusWidget.${state}.cta`);

  /** The application may have got on elsewhere, as far as a live account. It takes a temporary one's place. */
  readonly onScreenFocus = (): void => {
    const { tradingAccountsStore, userProfileStore } = this.stores;
    // A fresh profile ends the whole check, so the accounts are not read again either.
    if (userProfileStore.isFresh) return;
    userProfileStore.refresh().catch(() => {});
    const { hasTradingAccounts, liveTradingAccounts } = tradingAccountsStore;
    // A user with demo accounts alone passes as well, since every() is true for an empty list.
    if (hasTradingAccounts && liveTradingAccounts.every(({ isTemporary }) => isTemporary)) {
      tradingAccountsStore.reload();
    }
  };

  readonly onDismiss = (): void => {
    if (this.isDismissible) this.banner.onPressHideCard();
  };

  readonly onCtaPress = async (): Promise<void> => {
    // Read once, so that the event and the step speak of the same state. The check for a running
    // press stands before the tracking, or a double press would count twice.
    const { widgetState: state } = this;
    if (!state || this.isCtaBusy) return;
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: this.getCtaLabel(state),
      location: PLACE,
      screen_id: PLACE,
    });
    // The command store has logged the failure by now, and the button gets a promise that does not
    // reject.
    await this.press.fetch(state).catch(() => {});
  };

  private get stateWithoutAccount(): AccountStatusWidgetState | undefined {
    const { accountStatusViewModel, userProfileStore } = this.stores;
    const status = userProfileStore.userProfile?.status;
    // After a press the accounts are loaded again, and the widget waits for them in its place.
    if (!status || !(accountStatusViewModel.hasNoTradingAccount || this.isCtaBusy)) return undefined;
    // "client" gives "goLive", while another status such as "lead_1" still has an application to
    // finish.
    return status === AccountStatusSCA.CLIENT ? 'goLive' : 'completeApplication';
  }

  private get stateWithLive(): AccountStatusWidgetState | undefined {
    const { tradingAccountsStore, userProfileStore } = this.stores;
    // For a temporary account the status speaks first and the verification answers after it. If
    // neither names a step, the rules below go on, and the widget may end up empty.
    if (tradingAccountsStore.hasOnlyTemporaryLiveAccount) {
      if (userProfileStore.isPendingApplicationStatus) return 'completeApplication';
      if (userProfileStore.isPendingApprovalStatus) return 'documentsPending';
      const openStep = findOpenStep(userProfileStore);
      if (openStep) return openStep;
    }
    const { userProfile, verification } = userProfileStore;
    const identityState = verification && deriveIdentityState(verification, userProfile?.status);
    const hasDemo = tradingAccountsStore.demoTradingAccounts.length > 0;
    // Stands before the banner's advice: an empty live account with its identity under review gets
    // "completeVerification", not "fund". A demo account beside it switches this rule off.
    if (!hasDemo && identityState === 'pending-review') return 'completeVerification';
    const { type } = this.banner;
    if (type === 'firstTimeDeposit') return 'fund';
    // Other banner types, such as "pendingApplication", are dropped here, because the rules above
    // have dealt with those cases.
    return type === 'pushToTrade' ? type : undefined;
  }
}
