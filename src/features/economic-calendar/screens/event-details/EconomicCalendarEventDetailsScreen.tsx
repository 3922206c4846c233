/*
 * Shows one event on a screen of its own, below a header with a back button. The event arrives in
 * the route's parameters and goes into a view model. That decides what stands under the header:
 * the details, or a notice while it has an offline error.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { EVENT_DETAILS_SCREEN_ID } from '../../logic/calendarAnalytics';
import { EconomicCalendarEventDetailsScreenViewModel } from '../../view-models/EconomicCalendarEventDetailsScreenViewModel';
import { EventDetailsComponent } from './EventDetailsComponent';
import { OfflineView } from './OfflineView';

/**
 * Kept outside the component, so that each render passes the same object.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/** One event of the economic calendar. */
export const EconomicCalendarEventDetailsScreen = observer(() => {
  const { initialEvent } = useRoute<RouteProp<RouteParams, 'EconomicCalendarEventDetailsScreen'>>().params;
  const stores = useStores();
  // The factory reads both values, so both are listed as dependencies; without initialEvent, the
  // screen could go on showing an earlier event.
  const viewModel = useViewModel(
    () => new EconomicCalendarEventDetailsScreenViewModel(stores, { initialEvent }),
    [stores, initialEvent],
  );
  useScreenViewTracking({ screenId: EVENT_DETAILS_SCREEN_ID, opts: { triggerFromBackground: true } });
  const { appNavigationStore, localeStore } = stores;
  // useStyles is a hook even here inside the markup, so no early return may come before it.
  return (
    <View style={useStyles().screen}>
      <SubHeader
        title={localeStore.t('economicCalendarScreen.eventDetails.title')}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={appNavigationStore.navigateBack}
      />
      {viewModel.hasOfflineError ? <OfflineView /> : <EventDetailsComponent viewModel={viewModel} />}
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));
