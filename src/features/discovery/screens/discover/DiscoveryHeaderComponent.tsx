import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { useHasFirstPrice } from '#/features/instruments/hooks/useHasFirstPrice';
import { openSideMenu } from '#/features/profile/logic/openSideMenu';
import { useScreens } from '#/navigation/screens';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { discoverScreenTestIds } from './discoverScreenTestIds';

const REACH = 10;

/** The end of the header: how the prices are connected, and where else one can go. */
export const DiscoveryHeaderComponent = observer(() => {
  const stores = useStores();
  const {
    analyticsStore,
    appNavigationStore,
    educationViewModel,
    featureFlagsStore,
    localeStore,
    networkStore,
  } = stores;
  const { EconomicCalendarScreen, ProfileMenu } = useScreens();
  const hasFirstPrice = useHasFirstPrice();
  const styles = useStyles();
  const { discoverScreen, marketsScreen } = localeStore.strings;
  const { title, description, ctaButton } = discoverScreen.economicCalendarTooltip;
  const hasCalendar = EconomicCalendarScreen && featureFlagsStore.get('ECONOMIC_CALENDAR_2026_07').payload;

  const openCalendar = () => {
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Calendar icon',
      location: 'Discover',
    });
    appNavigationStore.navigateToEconomicCalendarScreen();
  };

  return (
    <View style={styles.row}>
      {networkStore.connectorWebSocketClient.state !== 'connected' && (
        <TextView preset="Body/XS" numberOfLines={2} maxFontSizeMultiplier={1} style={styles.status}>
          {marketsScreen.reconnecting}
        </TextView>
      )}
      {hasCalendar && (
        <RegisterEducationComponent
          state={EducationStates.ECONOMIC_CALENDAR_ENTRY_POINT}
          tooltip={{
            strings: { title, description, dismissButton: ctaButton },
            tongueSide: 'top',
            tooltipAlignment: 'end',
            testId: discoverScreenTestIds.economicCalendarTip,
          }}
          shouldTrigger={hasFirstPrice && !educationViewModel.shouldSkipEconomicCalendarEntryPointEducation}
          onReadyToShow={educationViewModel.onShowEconomicCalendarEntryPoint}
          shouldSkipScrollFocusAction
        >
          <IconView
            icon="EconomicCalendar"
            hitSlop={REACH}
            accessibilityLabel={discoverScreen.economicCalendarButton.accessibilityLabel}
            testID={discoverScreenTestIds.economicCalendarButton}
            onPress={openCalendar}
          />
        </RegisterEducationComponent>
      )}
      {ProfileMenu && (
        <IconView
          icon="Grid"
          hitSlop={REACH}
          accessibilityLabel={discoverScreen.profileButton.accessibilityLabel}
          testID={discoverScreenTestIds.profileButton}
          onPress={() => openSideMenu(stores)}
        />
      )}
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  status: { flexShrink: 1, textAlign: 'right', color: colors.text.warning.default },
}));
