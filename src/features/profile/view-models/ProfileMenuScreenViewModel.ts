/*
 * Puts the profile menu together from an account part, a referral part and a log-out dialog, which
 * all get the same dependencies and so work on the same stores. On top of them it tells guests
 * from signed-in users, builds the version label and combines the loading flags of the parts into
 * one. Navigation presses go straight to the navigation store.
 */
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { booleanEnv } from '#/network/config/booleanEnv';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { LogOutDialogViewModel } from './LogOutDialogViewModel';
import {
  type ProfileMenuAccountDependencies,
  ProfileMenuAccountViewModel,
} from './ProfileMenuAccountViewModel';
import {
  type ProfileMenuReferralDependencies,
  ProfileMenuReferralViewModel,
} from './ProfileMenuReferralViewModel';

type Dependencies = ProfileMenuAccountDependencies &
  ProfileMenuReferralDependencies & {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack' | 'navigateToAboutUs'>;
    readonly authStore: Pick<
      MobileAuthStore,
      'isAuthorized' | 'hasPendingSessionRecovery' | 'isLoggingOut' | 'logout'
    >;
  };

/** The newer profile menu. */
export class ProfileMenuScreenViewModel {
  readonly accountVm: ProfileMenuAccountViewModel;
  readonly referralVm: ProfileMenuReferralViewModel;
  readonly logOutDialogVm: LogOutDialogViewModel;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.accountVm = new ProfileMenuAccountViewModel(dependencies);
    this.referralVm = new ProfileMenuReferralViewModel(dependencies);
    this.logOutDialogVm = new LogOutDialogViewModel(dependencies);
  }

  /** Not somebody whose session waits for the network, who must be able to log out, nor one who is leaving. */
  get isGuest(): boolean {
    const { authStore } = this.dependencies;
    // During a log-out the authorization can be gone before the log-out has ended; the second
    // condition keeps the menu from turning into the guest's meanwhile.
    return !isSignedIn(authStore) && !authStore.isLoggingOut;
  }

  get versionLabel(): string {
    const texts = this.dependencies.localeStore.strings.profileMenuScreen;
    const { version, buildNumber } = appVersionProvider;
    const label = `${texts.version} ${version}`;
    // The build number needs both the debug menu and a known number. With version 5.1 and build 77
    // the label then ends in 77; otherwise it ends in 5.1.
    return booleanEnv.debugMenuEnabled && buildNumber ? `${label} · ${texts.build} ${buildNumber}` : label;
  }

  /** A page of the client area is being opened, or is open. */
  get isOpening(): boolean {
    // Three separate requests count as one, so a page opened from one row makes the whole menu
    // busy.
    return (
      this.accountVm.isMyProfileLoading || this.accountVm.isZelvarinProLoading || this.referralVm.isOpening
    );
  }

  readonly onBackPress = (): void => this.dependencies.appNavigationStore.navigateBack();

  readonly onAboutUsPress = (): void => this.dependencies.appNavigationStore.navigateToAboutUs();

  /**
   * This only shows the dialog; the log-out itself starts when the dialog is confirmed.
   */
  readonly onLogOutPress = (): void => this.logOutDialogVm.onShow();
}
