/*
 * Decides whether the referral row is shown and opens its page in the client area. A press is
 * tracked and then starts a request whose loading flag serves both as the lock against further
 * presses and as the sign that the page is being opened or is open.
 */
import type { ReferFriendStore } from '#/features/auth/stores/ReferFriendStore';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { RequestStore } from '#/state/RequestStore';

export type ProfileMenuReferralDependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly referFriendStore: Pick<ReferFriendStore, 'isLoading' | 'referFriendAvailability'>;
};

/** The way to recommend the broker to friends, where the client area has a programme for that. */
export class ProfileMenuReferralViewModel {
  private readonly dependencies: ProfileMenuReferralDependencies;

  constructor(dependencies: ProfileMenuReferralDependencies) {
    this.dependencies = dependencies;
  }

  /**
   * Class fields are set before the constructor's body runs, so the dependencies are not there
   * yet. The title must be read inside the callback, which runs on a press and so also picks up
   * the current language.
   */
  private readonly openReferFriendRequest = new RequestStore(
    () =>
      launchSca({
        pathname: menuURLTypes.referFriend,
        title: this.dependencies.localeStore.strings.profileMenuScreen.referral.actions.referFriend,
      }),
    { onError: (error) => logger.error('[ProfileMenuReferralViewModel] launchSca error:', error) },
  );

  get isVisible(): boolean {
    const { featureFlagsStore, referFriendStore } = this.dependencies;
    // The row needs both the flag and the availability, and is hidden while the availability is
    // still loading.
    return (
      featureFlagsStore.get('REFER_A_FRIEND_2026_04').payload &&
      referFriendStore.referFriendAvailability &&
      !referFriendStore.isLoading
    );
  }

  get isOpening(): boolean {
    return this.openReferFriendRequest.isLoading;
  }

  readonly onReferFriendPress = (): void => {
    // Returning before the tracking keeps a double press to one event and one page.
    if (this.isOpening) return;
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Refer a Friend',
      location: 'Profile Overview',
    });
    this.openReferFriendRequest.fetch();
  };
}
