/*
 * Holds the landing screen's state and decides where each of its buttons leads. A social sign-in
 * passes through loginWithSocial, which lets one flow run at a time, and on to runSocialLogin,
 * which sends the request and picks the next step from the result: an error toast, the PIN screen,
 * a registration or a tracked login. Flags, texts and the registration's status are read from the
 * stores when needed, so none of them can go stale here.
 */
import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import { scaSignUp } from '#/features/client-area/logic/scaSignUp';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { triggerLogin } from '#/navigation/triggerLogin';
import { isIOS } from '#/platform/device/isIOS';
import { RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { SocialProvider } from '../logic/AuthService';
import type { CarouselMove } from '../logic/carouselNavigation';
import { startSocialRegistration } from '../logic/startSocialRegistration';
import { trackSocialLogin } from '../logic/trackSocialLogin';
import type { MobileAuthStore, SocialLoginResult } from '../stores/MobileAuthStore';

/**
 * Built from the parameters of the two helpers, so that the stores can be handed to them whole. If
 * a helper comes to need another store, the compiler asks for it here, too.
 */
type Dependencies = Parameters<typeof scaSignUp>[0] &
  Parameters<typeof startSocialRegistration>[0] & {
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      | 'navigateToDiscoverScreen'
      | 'navigateToLoginScreen'
      | 'navigateToMfaPinEntryScreen'
      | 'navigateToSignUpScreen'
    >;
    readonly authStore: Pick<MobileAuthStore, 'clearSession' | 'isLoading' | 'loginWithSocial'>;
  };

export type LandingPicture = 'markets' | 'traders' | 'accounts' | 'risk';

/**
 * The step counts from 1, whereas activeIndex counts from 0.
 */
export type LandingCarouselItem = {
  source: LandingPicture;
  label: string;
  description: string;
  step: number;
};

/** What a signed-out user sees first: four pages about the broker, and the ways in. */
export class LandingScreenRedesignViewModel {
  readonly socialAuthRequest: RequestStore<SocialLoginResult, { provider: SocialProvider }>;

  private _activeIndex = 0;
  /**
   * Not reset when a flow ends. Read it through pendingSocialLogin, which hides it while nothing
   * is loading.
   */
  private pendingSocialProvider: SocialProvider | undefined = undefined;
  /** Lasts longer than the request: a registration may follow it. */
  private isSocialFlowPending = false;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    this.socialAuthRequest = new RequestStore(({ provider }) => stores.authStore.loginWithSocial(provider), {
      onError: (error) => logger.warn('[LandingScreenRedesignViewModel] social sign-in failed', error),
    });
    // The private fields have to be named in the type argument, or TypeScript rejects their keys.
    // The bound actions can be passed on as handlers without losing their object.
    makeObservable<this, '_activeIndex' | 'pendingSocialProvider' | 'isSocialFlowPending'>(this, {
      _activeIndex: observable,
      pendingSocialProvider: observable,
      isSocialFlowPending: observable,
      landingData: computed,
      onSnapToItem: actionBound,
      onMove: actionBound,
      activityLog: actionBound,
      onLoginPress: actionBound,
      onSignUpPress: actionBound,
      onSkipPress: actionBound,
      onGoogleSignInPress: actionBound,
      onAppleSignInPress: actionBound,
      loginWithSocial: actionBound,
    });
  }

  get isLoginFromMobileEnabled(): boolean {
    return this.stores.featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload;
  }

  get isNativeRegisterStackEnabled(): boolean {
    return this.stores.featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload;
  }

  get isGoogleSignInEnabled(): boolean {
    return (
      this.isLoginFromMobileEnabled && this.stores.featureFlagsStore.get('LOGIN_WITH_GOOGLE_2026_06').payload
    );
  }

  /**
   * Needs an iOS device and both flags. The flag for log-in from the mobile app switches off
   * Google and Apple alike.
   */
  get isAppleSignInEnabled(): boolean {
    return (
      isIOS() &&
      this.isLoginFromMobileEnabled &&
      this.stores.featureFlagsStore.get('LOGIN_WITH_APPLE_2026_06').payload
    );
  }

  get isAnySocialSignInEnabled(): boolean {
    return this.isGoogleSignInEnabled || this.isAppleSignInEnabled;
  }

  /**
   * The request covers the sign-in alone, the flag also the registration after it. Together they
   * keep the buttons busy to the end.
   */
  get isSocialLoading(): boolean {
    return this.socialAuthRequest.isLoading || this.isSocialFlowPending;
  }

  get pendingSocialLogin(): SocialProvider | undefined {
    return this.isSocialLoading ? this.pendingSocialProvider : undefined;
  }

  get isAuthLoading(): boolean {
    return this.stores.authStore.isLoading;
  }

  get strings() {
    return this.stores.localeStore.strings.landingScreenRedesign;
  }

  /**
   * The order here is the order of the ring, and onMove takes the number of pages from this list.
   */
  get landingData(): LandingCarouselItem[] {
    const { labels, descriptions } = this.strings.infoPanel;
    return [
      { step: 1, source: 'markets', label: labels.label1, description: descriptions.description1 },
      { step: 2, source: 'traders', label: labels.label2, description: descriptions.description2 },
      { step: 3, source: 'accounts', label: labels.label3, description: descriptions.description3 },
      { step: 4, source: 'risk', label: labels.label4, description: descriptions.description4 },
    ];
  }

  get activeIndex(): number {
    return this._activeIndex;
  }

  /**
   * The index is stored unchecked, so the caller must keep it within landingData.
   */
  onSnapToItem(index: number): void {
    this._activeIndex = index;
  }

  /** The pages form a ring. */
  onMove(move: CarouselMove | undefined): void {
    if (!move) return;
    const { length } = this.landingData;
    // Adding the length keeps the sum from going negative, as % keeps the sign in JavaScript. Back
    // from page 0 gives (0 - 1 + 4) % 4 = 3, and on from page 3 gives (3 + 1 + 4) % 4 = 0.
    this.onSnapToItem((this._activeIndex + (move === 'next' ? 1 : -1) + length) % length);
  }

  activityLog(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: 'Landing Screen Redesign',
    });
  }

  onLoginPress(): void {
    triggerLogin(this.stores);
  }

  async onSignUpPress(): Promise<void> {
    const { appNavigationStore, authStore, registrationStatusStore } = this.stores;
    // The wait matters: the sign-up must not open while the session of the unfinished registration
    // is still there. If clearing fails, nothing opens.
    if (registrationStatusStore.isPending) await authStore.clearSession();
    if (this.isNativeRegisterStackEnabled) appNavigationStore.navigateToSignUpScreen();
    else await scaSignUp(this.stores);
  }

  onSkipPress(): void {
    this.stores.appNavigationStore.navigateToDiscoverScreen();
  }

  onGoogleSignInPress(): Promise<void> {
    return this.loginWithSocial('google-oauth2');
  }

  onAppleSignInPress(): Promise<void> {
    return this.loginWithSocial('apple');
  }

  /**
   * The flag is set before the first await, so a second press in the same moment already finds
   * isSocialLoading true and returns. The finally block frees the buttons even if a later step
   * throws.
   */
  async loginWithSocial(provider: SocialProvider): Promise<void> {
    if (this.isSocialLoading) return;
    this.activityLog(provider === 'apple' ? 'Apple' : 'Google');
    this.pendingSocialProvider = provider;
    this.isSocialFlowPending = true;
    try {
      await this.runSocialLogin(provider);
    } finally {
      // An action ends at its first await, so this change needs one of its own.
      runInAction(() => {
        this.isSocialFlowPending = false;
      });
    }
  }

  /**
   * A failure arrives as undefined and is the one case that shows the toast. 'cancelled' and
   * 'unavailable' match no branch and end silently.
   */
  private async runSocialLogin(provider: SocialProvider): Promise<void> {
    const { analyticsStore, appNavigationStore, registrationStatusStore, toastStore } = this.stores;
    // Not the request's value: after a failure that is still the result of the try before.
    const result = await this.socialAuthRequest.fetch({ provider }).catch(() => undefined);
    if (!result) {
      toastStore.show({ type: ToastType.Error, title: this.strings.socialLogin.error });
    } else if (result.type === 'mfa-required') {
      appNavigationStore.navigateToMfaPinEntryScreen({ mfaToken: result.mfaToken, socialProvider: provider });
    } else if (result.type === 'success') {
      // Asked only after the sign-in, since the answer depends on who has just signed in. Somebody
      // unregistered goes on to the form and is not tracked as logged in here.
      if (registrationStatusStore.isPending) await startSocialRegistration(this.stores);
      else trackSocialLogin(analyticsStore, provider);
    }
  }
}
