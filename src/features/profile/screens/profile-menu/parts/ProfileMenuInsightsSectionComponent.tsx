/*
 * Shows one row that leads to the economic calendar, provided its feature flag is on. A press is
 * first reported to analytics and then passed to the navigation store. The badge depends only on
 * the visit store, which this component reads but does not change.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

/** The way to the economic calendar, which is marked as new until somebody has been there. */
export const ProfileMenuInsightsSectionComponent = observer(() => {
  const { analyticsStore, appNavigationStore, economicCalendarVisitStore, featureFlagsStore, localeStore } =
    useStores();
  if (!featureFlagsStore.get('ECONOMIC_CALENDAR_2026_07').payload) return null;

  const { t } = localeStore;
  const openCalendar = () => {
    // The link text is fixed and not taken from the row's label, so the event reads the same in
    // whatever language the app is shown.
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Economic calendar',
      location: 'Profile Overview',
    });
    appNavigationStore.navigateFromProfileMenuToEconomicCalendarScreen();
  };
  // With the badge hidden, chipLabel is undefined and the row gets no chip text. Being read inside
  // an observer, the flag takes effect while the menu is open.
  return (
    <MenuActionGroupView title={t('profileMenuScreen.insights.title')}>
      <MenuActionRowView
        testID={profileMenuScreenTestIds.insights.actions.economicCalendar}
        label={t('profileMenuScreen.insights.actions.economicCalendar')}
        leftIcon="EconomicCalendar"
        chipLabel={
          economicCalendarVisitStore.isNewBadgeVisible
            ? t('profileMenuScreen.insights.actions.economicCalendarBadge')
            : undefined
        }
        onPress={openCalendar}
      />
    </MenuActionGroupView>
  );
});
