/*
 * Works out from the interceptor's lock and the current screen whether the app is covered, and
 * from the time it became covered whether to offer help. The reaction in the initializer writes
 * that time. Until it is started the overlay can show, but the contact button cannot. Pressing the
 * button opens a page in the app, which itself uncovers the app, or a link outside when no main
 * tab is active.
 */
import { actionBound, computed, makeObservable, observable, reaction } from 'mobx';
import { locatePage } from '#/features/client-area/logic/locatePage';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { RateLimitInterceptor } from '#/network/RateLimitInterceptor';
import { openLink } from '#/platform/web-pages/openLink';
import { InitializerStore } from '#/state/InitializerStore';
import { observedNow } from '#/state/secondClock';

const CONTACT_BUTTON_DELAY_MS = 15_000;

type Dependencies = {
  readonly rateLimitInterceptor: Pick<RateLimitInterceptor, 'isCheckingHealth' | 'lockExpiresAt'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName' | 'getActiveMainTab' | 'navigate'>;
};

/** Covers the app while the connector takes no calls, and offers help when that lasts. */
export class RateLimitOverlayViewModel {
  overlayStartedAt: number | null = null;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable<this, 'followVisibility'>(this, {
      overlayStartedAt: observable,
      isWebviewOpen: computed,
      isOverlayVisible: computed,
      showContactButton: computed,
      followVisibility: actionBound,
    });
  }

  /**
   * Firing at once gives a lock that was there before the start its starting time too.
   */
  readonly initializer = new InitializerStore(
    () =>
      reaction(() => this.isOverlayVisible, this.followVisibility, {
        name: '[RateLimitOverlayViewModel] manage overlay lifecycle',
        fireImmediately: true,
      }),
    { name: 'RateLimitOverlayViewModel' },
  );

  /** Pages need no connector, and help is one of them. */
  get isWebviewOpen(): boolean {
    return this.dependencies.navigationStore.currentScreenName === 'WebView';
  }

  /** A lock that is over stays until the health check has said so, or the overlay would blink between the two. */
  get isOverlayVisible(): boolean {
    const { isCheckingHealth, lockExpiresAt } = this.dependencies.rateLimitInterceptor;
    return !this.isWebviewOpen && (isCheckingHealth || lockExpiresAt !== undefined);
  }

  /**
   * An overlay that began at 2,000 shows the button from 17,000 on. While there is no overlay the
   * null check comes first and the clock is not read.
   */
  get showContactButton(): boolean {
    return this.overlayStartedAt !== null && observedNow() - this.overlayStartedAt >= CONTACT_BUTTON_DELAY_MS;
  }

  readonly onPressContactButton = async (): Promise<void> => {
    const { localeStore, navigationStore } = this.dependencies;
    const { title, url } = localeStore.strings.legal.contactUs;
    if (navigationStore.getActiveMainTab()) {
      const params = { screen: 'WebView', params: { title, link: url } };
      navigationStore.navigate('Root', { screen: 'Main', params });
      return;
    }
    // Before the log-in there is no screen for pages.
    try {
      // A failure ends in the log, so the button's handler does not reject over it.
      await openLink(locatePage(url));
    } catch (error) {
      logger.warn('[RateLimitOverlayViewModel] Nothing opens the contact page', error);
    }
  };

  /**
   * Runs only when visibility flips. A lock that is renewed while the overlay stays up therefore
   * keeps its first time, and one that returns after a gap counts from zero.
   */
  private followVisibility(isVisible: boolean): void {
    this.overlayStartedAt = isVisible ? Date.now() : null;
  }
}
