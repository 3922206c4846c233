/*
 * Shows the bell of the app bar while its feature flag is on, with a dot worked out from the
 * shared list of notifications.
 */
import { observer } from 'mobx-react-lite';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { useStores } from '#/root/useStores';

/**
 * Made once for the module: a new component type at each render would make React mount the icon
 * anew.
 */
const NotificationBellSVG = createLegacyIcon('Bell');
const LINES = { strokeWidth: 1.5 };

/** The bell that leads to the notifications. A dot says that there are new ones. */
export const AppBarNotificationsComponent = observer(() => {
  const { appNavigationStore, featureFlagsStore, localeStore, notificationActions } = useStores();
  if (!featureFlagsStore.get('NOTIFICATIONS_2025_03').payload) return null;
  // The list is read during render, so a new one redraws the dot. The navigation method is passed
  // bare and must work without its store as `this`.
  return (
    <HeaderIcon
      testID="appBarComponent.notificationButton"
      accessibilityLabel={localeStore.strings.notificationScreen.name}
      Icon={NotificationBellSVG}
      iconProps={LINES}
      badgeActive={notificationActions.hasUnreadNotification(notificationState.notifications)}
      onPress={appNavigationStore.navigateToNotificationScreen}
    />
  );
});
