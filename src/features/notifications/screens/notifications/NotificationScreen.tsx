/*
 * Lays out the notifications screen: a header, the body and the sheet for switching accounts. It
 * makes one view model from the stores and hands it to both body and sheet, which share their
 * state through it. Leaving the screen marks the notifications as read.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useCommonScreensNavigation } from '#/navigation/useCommonScreensNavigation';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { notificationScreenTestIds as testIds } from '../../components/notificationTestIds';
import { SwitchAccountSheet } from '../../components/SwitchAccountSheet';
import { NOTIFICATIONS_LOCATION } from '../../logic/notificationsLocation';
import { type Errand, NotificationsViewModel } from '../../view-models/NotificationsViewModel';
import { NotificationScreenBody } from './NotificationScreenBody';
import { useMarkingAsRead } from './useMarkingAsRead';

/**
 * Made once outside the component, so the header gets the same icon and the same props object on
 * each render.
 */
const GearIconSVG = createLegacyIcon('Settings');
const BACK_ICON = { strokeWidth: 1.5 };

/** What has become of the user's orders and margin. */
export const NotificationScreen = observer(() => {
  const styles = useStyles();
  const stores = useStores();
  const navigation = useCommonScreensNavigation();
  // The ref belongs to the screen and not to the model, so the errand lasts as long as the screen
  // is mounted. Setting it causes no render.
  const waitingErrand = useRef<Errand>(undefined);
  const model = useViewModel(() => new NotificationsViewModel(stores, waitingErrand), [stores]);
  useScreenViewTracking({ screenId: NOTIFICATIONS_LOCATION, opts: { triggerFromBackground: true } });
  // Follows the focus of the screen, not its mounting: opening the settings on top of it already
  // marks everything as read.
  useMarkingAsRead();

  const { NotificationSettings, name } = stores.localeStore.strings.notificationScreen;
  // The press is reported under the same location as the view of the screen above, so the two can
  // be matched.
  const openSettings = () => {
    stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Notification settings',
      location: NOTIFICATIONS_LOCATION,
    });
    navigation.navigate('NotificationSettings');
  };
  // A guest gets no gear icon in the header.
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader
        testID={testIds.header}
        title={name}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={stores.navigationStore.goBack}
        rightIcon={model.isGuest ? undefined : GearIconSVG}
        rightIconAccessibilityLabel={NotificationSettings.header}
        onRightIconPress={openSettings}
      />
      <NotificationScreenBody model={model} />
      <SwitchAccountSheet model={model} />
    </Screen>
  );
});

const useStyles = makeStyles(({ theme: { colors } }) => ({
  screen: { backgroundColor: colors.surface.primary },
}));
