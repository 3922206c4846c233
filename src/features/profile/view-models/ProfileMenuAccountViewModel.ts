/*
 * Decides which account rows of the profile menu show and what their presses do. Two of them start
 * a request that leads to the client area, and these go through launch, which lets one run at a
 * time. The others record the press and navigate directly. Visibility and loading are getters over
 * the stores and the two requests, so this class holds no flags of its own to keep in step.
 */
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { openCompleteSocialRegistration } from '#/features/client-area/logic/socialRegistration';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { RequestStore } from '#/state/RequestStore';

/**
 * The analytics and feature flag stores used below are not listed here: they come from the first
 * parameter of openCompleteSocialRegistration, so a change to that parameter changes what this
 * class can use.
 */
export type ProfileMenuAccountDependencies = Parameters<typeof openCompleteSocialRegistration>[0] & {
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    | 'navigateToSwitchAccountModal'
    | 'navigateToHistory'
    | 'navigateToProfileMenuSettings'
    | 'navigateToTradingSettings'
  >;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'hasTempAccountOnly'>;
  readonly userProfileStore: Pick<UserProfileStore, 'userProfile' | 'proApplications' | 'refresh'>;
};

const LOCATION = 'Profile Overview';

const onError = (error: unknown) => logger.error('[ProfileMenuAccountViewModel] launchSca error:', error);

/** The first group of the profile menu. */
export class ProfileMenuAccountViewModel {
  readonly myProfileRequest: RequestStore<void>;
  readonly zelvarinProRequest: RequestStore<void>;

  private readonly dependencies: ProfileMenuAccountDependencies;

  constructor(dependencies: ProfileMenuAccountDependencies) {
    this.dependencies = dependencies;
    // launchSca is handed over as a callback, so openCompleteSocialRegistration controls when the
    // profile page is launched.
    this.myProfileRequest = new RequestStore(
      () =>
        openCompleteSocialRegistration(dependencies, () => launchSca({ pathname: menuURLTypes.viewProfile })),
      { onError },
    );
    this.zelvarinProRequest = new RequestStore(
      async () => {
        await launchSca({ pathname: menuURLTypes.applyProAccount });
        // Waits for the launch to finish, so that the profile is fetched after the visit and not
        // before. If the launch fails, there is no refresh.
        await dependencies.userProfileStore.refresh();
      },
      { onError },
    );
  }

  get isZelvarinProVisible(): boolean {
    const { userProfile, proApplications } = this.dependencies.userProfileStore;
    // Without a profile the row stays hidden, whatever the applications say.
    if (!userProfile) return false;
    return (
      userProfile.isProApplicationMenuVisible || proApplications.some(({ status }) => status === 'Submitted')
    );
  }

  get isZelvarinProUpgradeVisible(): boolean {
    const { proApplications } = this.dependencies.userProfileStore;
    // The length is checked because every() is true for an empty list. No applications give false,
    // ['NotStarted'] gives true, and ['NotStarted', 'Submitted'] gives false.
    return proApplications.length > 0 && proApplications.every(({ status }) => status === 'NotStarted');
  }

  get isHistoryVisible(): boolean {
    return !this.dependencies.tradingAccountsStore.hasTempAccountOnly;
  }

  get isMyProfileLoading(): boolean {
    return this.myProfileRequest.isLoading;
  }

  get isZelvarinProLoading(): boolean {
    return this.zelvarinProRequest.isLoading;
  }

  get isProfileMenuSettingsRedesignEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('PROFILE_MENU_SETTINGS_REDESIGN_2026_07').payload;
  }

  readonly onMyProfilePress = (): Promise<void> => this.launch('My Profile', this.myProfileRequest);

  readonly onZelvarinProPress = (): Promise<void> => this.launch('Zelvarin Pro', this.zelvarinProRequest);

  readonly onManageAccountsPress = (): void => {
    this.trackPress('Switch');
    this.dependencies.appNavigationStore.navigateToSwitchAccountModal(LOCATION);
  };

  readonly onHistoryPress = (): void => {
    this.trackPress('History');
    this.dependencies.appNavigationStore.navigateToHistory({ openDrawerOnBack: false });
  };

  readonly onSettingsPress = (): void => {
    const { appNavigationStore } = this.dependencies;
    this.trackPress('Settings');
    // The flag is read at the press, so the choice between the two settings screens follows its
    // value at that time.
    if (this.isProfileMenuSettingsRedesignEnabled) appNavigationStore.navigateToProfileMenuSettings();
    else appNavigationStore.navigateToTradingSettings();
  };

  /**
   * Both requests are checked, not just the one asked for: while the profile is opening, a press
   * on the other row does nothing and is not tracked either.
   */
  private async launch(linkText: string, request: RequestStore<void>): Promise<void> {
    // The menu ignores touches meanwhile, but a keyboard still reaches its rows.
    if (this.isMyProfileLoading || this.isZelvarinProLoading) return;
    this.trackPress(linkText);
    // The requests got onError when they were made. The empty catch keeps a failure from becoming
    // an unhandled rejection in a press handler.
    await request.fetch().catch(() => {});
  }

  private trackPress(linkText: string): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: LOCATION,
    });
  }
}
