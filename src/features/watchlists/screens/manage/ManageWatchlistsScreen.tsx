/*
 * Puts together the screen for managing watchlists: a header with a button for a new list, and
 * below it the content. The screen makes one view model from the stores and gives it to the
 * content, which observes it and switches between spinner, error and lists. The header needs just
 * a handler from that view model, so the screen itself does not observe anything.
 */
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { PlusIconRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseSpinnerContainerView } from '#/legacy-ui/components/screens/BaseSpinnerContainerView';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ManageWatchlistsViewModel } from '../../view-models/manage/ManageWatchlistsViewModel';
import { manageWatchlistsTestIds as testIds } from './manageWatchlistsTestIds';
import { WatchlistItemListComponent } from './WatchlistItemListComponent';

/**
 * Shared by the back button and the add button, so both are drawn with the same stroke.
 */
const THIN = { strokeWidth: 1.5 };

/** The lists, or why there are none. */
const Content = observer(({ vm }: { vm: ManageWatchlistsViewModel }) => {
  const styles = useStyles();
  const { watchlistScreenRedesign, watchlistsScreen } = useStrings();
  // Loading wins over an error. If both are set, as may be during a retry, the spinner is shown
  // and not the old message.
  if (vm.isLoading) return <BaseSpinnerContainerView testID={testIds.loading} />;
  // No lists at all is not a case of its own here: the list component is then drawn with no rows,
  // and can still offer the lists to follow in its footer.
  if (!vm.hasError) return <WatchlistItemListComponent vm={vm} />;
  return (
    <IllustratedMessageView
      testID={testIds.error}
      illustration="ListRetrievingErrors"
      style={styles.error}
      subtitle={watchlistsScreen.errors.myWatchlist}
      buttonTitle={watchlistScreenRedesign.errorListView.button}
      onPress={vm.onRefresh}
    />
  );
});

/** Where the user arranges the lists themselves. */
export const ManageWatchlistsScreen = () => {
  const stores = useStores();
  // The factory uses the stores, so they are its dependency: the view model belongs to that one
  // set of stores.
  const vm = useViewModel(() => new ManageWatchlistsViewModel(stores), [stores]);
  const { createWatchlistScreen, manageWatchlistsScreen } = useStrings().watchlistsScreen;
  const styles = useStyles();
  useScreenViewTracking({ screenId: 'Manage Watchlist', opts: { triggerFromBackground: true } });
  // The safe area is asked for at the top alone. Room at the bottom is left to the list, which
  // adds its own padding there.
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader
        testID={testIds.subheader}
        title={manageWatchlistsScreen.title}
        backButtonIconProps={THIN}
        rightItem={
          <HeaderIcon
            testID={testIds.addButton}
            accessibilityLabel={createWatchlistScreen.title}
            Icon={PlusIconRoundedSVG}
            iconProps={THIN}
            buttonStyles={styles.add}
            onPress={vm.onAddWatchlistPress}
          />
        }
      />
      <Content vm={vm} />
    </Screen>
  );
};

/**
 * The error view gets flex so that it fills the space under the header.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  screen: { backgroundColor: colors.surface.primary },
  add: { marginEnd: spacing[16] },
  error: { flex: 1, padding: spacing[16] },
}));
