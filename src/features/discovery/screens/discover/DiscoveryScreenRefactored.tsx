/*
 * Sets up the Discover tab: it creates the view model, connects it to view tracking and focus, and
 * lays out header, search field and feed. The header stands outside the error gate, so it stays
 * when `vm.isError` puts an error in place of search and feed. The error's button and the feed's
 * pull to refresh both call `vm.onRefresh`.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ACCOUNT_SUMMARY_BAR_HEIGHT } from '#/features/account-summary/components/bar/barStyles';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { MainHeader } from '#/legacy-ui/components/screens/MainHeader';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DiscoverSearchInputView } from '../../components/DiscoverSearchInputView';
import { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { DiscoveryViewModel } from '../../view-models/DiscoveryViewModel';
import { DiscoveryHeaderComponent } from './DiscoveryHeaderComponent';
import { DiscoveryScreenFeedScrollView } from './DiscoveryScreenFeedScrollView';
import { discoverScreenTestIds } from './discoverScreenTestIds';
import { ErrorGateView } from './ErrorGateView';
import { ReconnectingComponent } from './ReconnectingComponent';

/**
 * Defined once outside the component, so the header gets the same function on each drawing; a new
 * one each time could make it mount its content afresh.
 */
const renderHeaderEnd = () => <DiscoveryHeaderComponent />;

/** The first screen of the Discover tab. */
export const DiscoveryScreenRefactored = observer(() => {
  const stores = useStores();
  const { strings } = stores.localeStore;
  // Both view models are made together in the factory, with `stores` as the only dependency, so
  // neither is replaced without the other.
  const vm = useViewModel(
    () => new DiscoveryScreenViewModel(stores, { discoveryViewModel: new DiscoveryViewModel(stores) }),
    [stores],
  );
  const styles = useStyles();
  useScreenViewTracking({
    screenId: 'Discover',
    opts: { triggerFromBackground: true },
    additionalEvent: vm.onView,
  });
  // React Navigation runs this on focus, and again if the callback changes while focused, so
  // `onFocus` has to be a stable reference. An inline wrapper would run it after each drawing.
  useFocusEffect(vm.onFocus);

  return (
    <View style={styles.screen}>
      <MainHeader
        testID={discoverScreenTestIds.header}
        title={strings.discoverScreen.name}
        customHeaderComponent={renderHeaderEnd}
      />
      <ErrorGateView
        isError={vm.isError}
        onRefresh={vm.onRefresh}
        errorMessage={strings.watchlistsScreen.watchlistDetailScreen.errors.loadingList}
        testId={discoverScreenTestIds.error}
      >
        <View style={styles.search}>
          <DiscoverSearchInputView
            text={strings.homeScreen.searchLabel}
            onPress={vm.onNavigateToSearchScreen}
            testID={discoverScreenTestIds.searchInput}
          />
        </View>
        <View style={styles.feed}>
          <DiscoveryScreenFeedScrollView vm={vm} />
          <ReconnectingComponent />
        </View>
      </ErrorGateView>
    </View>
  );
});

/**
 * The screen pads itself at the top by the safe area, and `feed` fills the height that header and
 * search leave.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: {
    flex: 1,
    backgroundColor: colors.surface.primary,
    paddingTop: safePaddings.paddingTop,
    // Kept free from the first drawing on, so nothing moves when the bar comes or goes.
    paddingBottom: ACCOUNT_SUMMARY_BAR_HEIGHT,
  },
  feed: { flex: 1 },
  search: { flexDirection: 'row', paddingHorizontal: spacing[16], paddingVertical: spacing[8] },
}));
