/*
 * Puts together the main screen of the calendar: app bar, strip of days, feed of the active week
 * and filter modal. One view model feeds them all; the app bar and the feed get it whole, the date
 * picker and the modal get the view models nested in it. The strip depends on a content state with
 * a skeleton for loading, while the feed is mounted whatever that state is.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { useStores } from '#/root/useStores';
import { ContentStateView } from '#/ui-kit/components/layout/ContentStateView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { EconomicCalendarDatePickerComponent } from '../../components/date-picker/EconomicCalendarDatePickerComponent';
import { EconomicCalendarDatePickerSkeletonView } from '../../components/date-picker/EconomicCalendarDatePickerSkeletonView';
import { EconomicCalendarWeekFeedComponent } from '../../components/feed/EconomicCalendarWeekFeedComponent';
import { EconomicCalendarFilterModalView } from '../../components/filter/EconomicCalendarFilterModalView';
import { ECONOMIC_CALENDAR_SCREEN_ID } from '../../logic/calendarAnalytics';
import { EconomicCalendarAppBarComponent } from './EconomicCalendarAppBarComponent';
import { useEconomicCalendarScreenViewModel } from './useEconomicCalendarScreenViewModel';

/** The days of a week over the events of the world's economies. */
export const EconomicCalendarScreen = observer(() => {
  const styles = useStyles();
  const { educationViewModel } = useStores();
  const viewModel = useEconomicCalendarScreenViewModel();
  // Runs at each focus, so also on return from another screen, and not just on mount. The hook
  // runs its callback again when it gets a different function, so onScreenFocus has to stay the
  // same one between renders.
  useFocusEffect(viewModel.onScreenFocus);
  useScreenViewTracking({
    screenId: ECONOMIC_CALENDAR_SCREEN_ID,
    opts: { triggerFromBackground: true },
  });

  // The feed's key is the start of the active week. Another week therefore mounts a new feed, and
  // local state of the old one does not carry over. The key is the time in milliseconds, so two
  // Date objects for the same moment keep the same feed.
  return (
    <View style={styles.screen}>
      <EconomicCalendarAppBarComponent viewModel={viewModel} />
      <ContentStateView
        state={viewModel.datePickerContentState}
        loadingContent={<EconomicCalendarDatePickerSkeletonView />}
      >
        <RegisterEducationComponent
          state={EducationStates.ECONOMIC_CALENDAR_COACH_NAVIGATION}
          tooltip={educationViewModel.economicCalendarDatePickerCoachTooltip}
          shouldTrigger={!educationViewModel.shouldSkipEconomicCalendarNavigationCoachMark}
          onReadyToShow={educationViewModel.onShowEconomicCalendarNavigationCoachMark}
          shouldSkipScrollFocusAction
          containerStyle={styles.strip}
        >
          <EconomicCalendarDatePickerComponent viewModel={viewModel.datePickerViewModel} />
        </RegisterEducationComponent>
      </ContentStateView>
      <EconomicCalendarWeekFeedComponent key={viewModel.activeWeekStart.getTime()} vm={viewModel} />
      <EconomicCalendarFilterModalView viewModel={viewModel.filterViewModel} />
    </View>
  );
});

/**
 * The strip overlaps the feed by one pixel. Later siblings are normally drawn over earlier ones,
 * so it needs its zIndex to stay on top.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  // Large text makes it end within a pixel, where a scrolled event would show above its day.
  strip: { zIndex: 1, marginBottom: -1, backgroundColor: colors.surface.primary },
}));
