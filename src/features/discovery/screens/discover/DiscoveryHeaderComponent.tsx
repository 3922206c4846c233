/*
 * Draws the icons at the end of the Discover header: the economic calendar, if its feature flag
 * allows it, and the button that opens the side menu. The calendar icon is wrapped in an education
 * component that can explain it with a tooltip. The education view model is told when that is
 * ready to show and when the icon is pressed, and has a say in whether it is triggered at all.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { useHasFirstPrice } from '#/features/instruments/hooks/useHasFirstPrice';
import { openSideMenu } from '#/features/profile/logic/openSideMenu';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { spacing } from '#/ui-kit/tokens/layout';
import { discoverScreenTestIds } from './discoverScreenTestIds';

/**
 * Widens the touch area by 10 on each side without taking room in the row.
 */
const REACH = 10;

/** The end of the header: where else one can go. */
export const DiscoveryHeaderComponent = observer(() => {
  // Kept whole as well as destructured, since `openSideMenu` takes the stores as an argument.
  const stores = useStores();
  const { analyticsStore, appNavigationStore, educationViewModel, featureFlagsStore, localeStore } = stores;
  // Holds the tooltip back until there is a price; the icon itself does not wait for it.
  const hasFirstPrice = useHasFirstPrice();
  const { t } = localeStore;
  // Gates the icon and its tooltip together; without it the row holds only the side menu button.
  const hasCalendar = featureFlagsStore.get('ECONOMIC_CALENDAR_2026_07').payload;

  // Education and analytics are both called before the navigation starts, so neither depends on
  // this screen staying in front.
  const openCalendar = () => {
    educationViewModel.onEconomicCalendarButtonUsed();
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Calendar icon',
      location: 'Discover',
    });
    appNavigationStore.navigateToEconomicCalendarScreen();
  };

  return (
    <View style={styles.row}>
      {hasCalendar && (
        <RegisterEducationComponent
          state={EducationStates.ECONOMIC_CALENDAR_ENTRY_POINT}
          tooltip={{
            strings: {
              title: t('discoverScreen.economicCalendarTooltip.title'),
              description: t('discoverScreen.economicCalendarTooltip.description'),
              dismissButton: t('discoverScreen.economicCalendarTooltip.ctaButton'),
            },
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
            accessibilityLabel={t('discoverScreen.economicCalendarButton.accessibilityLabel')}
            testID={discoverScreenTestIds.economicCalendarButton}
            onPress={openCalendar}
          />
        </RegisterEducationComponent>
      )}
      <IconView
        icon="Grid"
        hitSlop={REACH}
        accessibilityLabel={t('discoverScreen.profileButton.accessibilityLabel')}
        testID={discoverScreenTestIds.profileButton}
        onPress={() => openSideMenu(stores)}
      />
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] } });
