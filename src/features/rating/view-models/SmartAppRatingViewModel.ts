/*
 * Waits until a feature flag and the rating store agree that a rating is due, lets a fixed delay
 * pass and then asks for an in-app review. The reaction in the initializer watches `isDue` and
 * starts the timer, whose end runs `ask`. That tells the two rating stores and the analytics first
 * and requests the review last. If the request yields nothing or throws, the market's page is
 * opened instead.
 */
import { computed, makeObservable, reaction } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { AppDataProvider } from '#/features/forced-update/logic/AppDataProvider';
import { phoneMarket } from '#/features/forced-update/logic/phoneMarket';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { resolveSegmentLocation } from '#/navigation/resolveSegmentLocation';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { storeReview } from '#/platform/lifecycle/storeReview';
import { openLink } from '#/platform/web-pages/openLink';
import { InitializerStore } from '#/state/InitializerStore';
import type { ClosesProfitableTradeStore } from '../stores/ClosesProfitableTradeStore';
import type { RatingStore } from '../stores/RatingStore';
import type { RatingTriggeredBlockStore } from '../stores/RatingTriggeredBlockStore';

type Dependencies = {
  readonly ratingStore: Pick<RatingStore, 'state'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly ratingTriggeredBlockStore: Pick<RatingTriggeredBlockStore, 'onRatingTriggered'>;
  readonly closesProfitableTradeStore: Pick<ClosesProfitableTradeStore, 'onRatingDismissed'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName'>;
  readonly appDataProvider: Pick<AppDataProvider, 'getMarketLinks'>;
};

/** The user first sees what the trade has brought. */
const WAIT_MS = 4000;

/** Asks for a rating in the phone's store, at a moment that the rating's stores find good. */
export class SmartAppRatingViewModel {
  private readonly stores: Dependencies;
  private readonly review: typeof storeReview;

  constructor(stores: Dependencies, { review }: { review: typeof storeReview }) {
    this.stores = stores;
    this.review = review;
    makeObservable<this, 'isDue'>(this, { isDue: computed });
  }

  readonly initializer = new InitializerStore(
    () => {
      // On a phone without a store neither the reaction nor the timer is set up.
      if (!this.review.isThereAStore) return [];
      // Held outside the reaction, so that its effect and the function at the end of the list can
      // both cancel a pending prompt.
      let timer: ReturnType<typeof setTimeout> | undefined;
      return [
        reaction(
          () => this.isDue,
          (isDue) => {
            // A change to false within the delay calls the prompt off: due at 0 ms and no longer
            // due at 3000 ms means that `ask` does not run at 4000 ms.
            clearTimeout(timer);
            if (!isDue) return;
            // Read before the delay, so that the analytics name the screen on which the rating
            // became due, even if the user has moved on since.
            const location = resolveSegmentLocation(this.stores.navigationStore.currentScreenName);
            timer = setTimeout(() => this.ask(location), WAIT_MS);
          },
          { name: '[SmartAppRatingViewModel] ask for a rating', fireImmediately: true },
        ),
        () => clearTimeout(timer),
      ];
    },
    { name: 'SmartAppRatingViewModel' },
  );

  private get isDue(): boolean {
    const { featureFlagsStore, ratingStore } = this.stores;
    return featureFlagsStore.get('SMART_APP_RATING_2026_05').payload && ratingStore.state.show;
  }

  /**
   * `set` replaces a parameter of the same name and keeps the others. `new URL` throws on a
   * malformed link, so this getter must be read inside a `try`.
   */
  private get marketLink(): string | undefined {
    const link = this.stores.appDataProvider.getMarketLinks()[phoneMarket];
    if (!link) return undefined;
    const url = new URL(link);
    if (phoneMarket === 'appStore') url.searchParams.set('action', 'write-review');
    else url.searchParams.set('showAllReviews', 'true');
    return url.href;
  }

  /**
   * The default steps in when no location was resolved for the screen. `requestInAppReview` is not
   * awaited, which is why it and `openAppStore` catch their own errors.
   */
  private ask(location = 'Portfolio'): void {
    this.stores.ratingTriggeredBlockStore.onRatingTriggered();
    this.stores.closesProfitableTradeStore.onRatingDismissed();
    this.stores.analyticsStore.track('Rating Prompt Requested', {
      type: 'In-App Review',
      platform: phoneMarket === 'appStore' ? 'ios' : 'android',
      location,
      screen_id: 'Smart App Rating',
    });
    this.requestInAppReview();
  }

  private async requestInAppReview(): Promise<void> {
    try {
      if (await this.review.request()) return;
    } catch (error) {
      logger.warn('[SmartAppRatingViewModel] in-app review request failed', error);
    }
    await this.openAppStore();
  }

  private async openAppStore(): Promise<void> {
    try {
      const { marketLink } = this;
      if (marketLink) await openLink(marketLink);
    } catch (error) {
      logger.warn('[SmartAppRatingViewModel] unable to open app store link', error);
    }
  }
}
