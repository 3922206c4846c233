/*
 * Decides what fills the notifications screen: a spinner, a message, the invitation to log in, or
 * the list. The conditions are tested in turn and the first that holds wins, so their order is
 * part of the behaviour. It runs from the session through the network and the guest to the trading
 * accounts, and the list is what remains.
 */
import { observer } from 'mobx-react-lite';
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { BaseActionMessageView } from '#/legacy-ui/components/screens/BaseActionMessageView';
import { BaseSpinnerContainerView } from '#/legacy-ui/components/screens/BaseSpinnerContainerView';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { triggerLogin } from '#/navigation/triggerLogin';
import { useNetworkState } from '#/network/status/useNetworkState';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { NotificationList } from '../../components/cards/NotificationList';
import { NotificationsEmptyView } from '../../components/NotificationsEmptyView';
import { notificationScreenTestIds as testIds } from '../../components/notificationTestIds';
import { NOTIFICATIONS_LOCATION as location } from '../../logic/notificationsLocation';
import { isMockSubscriptionError } from '../../stores/mockSubscriptionError';
import type { NotificationsViewModel } from '../../view-models/NotificationsViewModel';

/** The list, or why there is none. */
export const NotificationScreenBody = observer(({ model }: { model: NotificationsViewModel }) => {
  // All hooks are called before the first early return, because React needs the same ones on every
  // render.
  const stores = useStores();
  const { analyticsStore, authStore, localeStore, tradingAccountsStore } = stores;
  const { errors, unauthenticated } = localeStore.strings.notificationScreen;
  const { isConnected } = useNetworkState();
  const signUp = useScaSignUp();

  // Callers pass fixed English names and not the translated button texts, so the reports do not
  // vary with the user's language.
  const trackClick = (link_text: string) =>
    analyticsStore.track('Button Clicked', { type: 'Click', link_text, location });
  // Shared by the offline and the error view, so both are reported with the text for a list that
  // failed to load, even where the user reads the offline message.
  const trackError = () =>
    analyticsStore.track('Error Viewed', {
      screen_id: location,
      type: 'Screen',
      error_text: errors.loadingList,
      location,
    });

  // Comes first, so that someone whose session is still loading does not see the view for guests.
  if (authStore.isLoading) return <BaseSpinnerContainerView />;
  // The device keeps the list, so it can be read offline too.
  if (!isConnected && model.notifications.length === 0) {
    // Stands before the check for guests: an offline guest with an empty list gets this message
    // and not buttons that need the network. With even one notification kept, the code goes on to
    // the checks below.
    return (
      <BaseActionMessageView
        testId={testIds.offlineView}
        Icon={ListRetrievingErrorsIllustration}
        message={errors.networkFail}
        onErrorView={trackError}
      />
    );
  }
  if (model.isGuest) {
    return (
      <NotificationsEmptyView
        testID={testIds.unauthEmptyView}
        title={unauthenticated.title}
        subtitle={unauthenticated.subtitle}
      >
        <ButtonView
          testID={`${testIds.unauthEmptyView}.button`}
          isFullWidth
          size="lg"
          text={unauthenticated.buttons.login}
          onPress={() => {
            trackClick('Login');
            triggerLogin(stores);
          }}
        />
        <ButtonView
          testID={`${testIds.unauthEmptyView}.secondary.button`}
          isFullWidth
          size="lg"
          variant="outline"
          text={unauthenticated.buttons.joinNow}
          onPress={() => {
            trackClick('Join Now');
            signUp();
          }}
        />
      </NotificationsEmptyView>
    );
  }
  // Without the accounts nobody knows which notifications are the user's.
  const { error, hasTradingAccounts, isLoading } = tradingAccountsStore;
  // An error counts only while there are no accounts, so a failed reload leaves a list that could
  // already be shown. The mock error brings up this view even when accounts are there.
  if ((error && !hasTradingAccounts) || isMockSubscriptionError()) {
    return (
      <BaseActionMessageView
        testId={testIds.errorView}
        Icon={ListRetrievingErrorsIllustration}
        message={errors.loadingList}
        onReload={() => void tradingAccountsStore.reload()}
        onErrorView={trackError}
      />
    );
  }
  // For the same reason a reload with accounts at hand shows no spinner. An error without accounts
  // has been dealt with above and wins over loading.
  if (isLoading && !hasTradingAccounts) return <BaseSpinnerContainerView />;
  // An empty list needs no case here, as NotificationList has its own view for it.
  return <NotificationList model={model} />;
});
