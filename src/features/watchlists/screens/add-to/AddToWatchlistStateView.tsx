/*
 * Fills the sheet when there are no lists, with one of three states checked in a fixed order:
 * loading, failure, emptiness. A failure offers another try and emptiness offers a new list, both
 * through the same message view.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStrings } from '#/localisation/useStrings';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { AddToWatchlistScreenViewModel } from '../../view-models/add-to/AddToWatchlistScreenViewModel';
import { addToWatchlistTestIds as testIds } from './addToWatchlistTestIds';

/** Why there are no lists to tick. */
export const AddToWatchlistStateView = observer(
  ({ viewModel }: { viewModel: AddToWatchlistScreenViewModel }) => {
    const { vm, onCreateNewWatchlistPress } = viewModel;
    const { watchlistScreenRedesign, watchlistsScreen } = useStrings();
    const { addToWatchlist, errors } = watchlistsScreen;
    // Has to come first: until loading ends, having no lists doesn't mean that the user has none.
    // It also hides an error that is still set.
    if (vm.isWatchlistsLoading) {
      return (
        <View style={styles.loading}>
          <SpinnerView testID={testIds.loading} />
        </View>
      );
    }
    // Each case keeps its test id, text, button and action in one object, so they can't get mixed
    // up. The illustration below depends on the same flag and has to agree with it.
    const message = vm.hasError
      ? {
          testID: testIds.error,
          subtitle: errors.myWatchlist,
          buttonTitle: watchlistScreenRedesign.errorListView.button,
          onPress: vm.onRetryPress,
        }
      : {
          testID: testIds.empty,
          subtitle: addToWatchlist.emptyWatchlist.title,
          buttonTitle: addToWatchlist.emptyWatchlist.button,
          onPress: onCreateNewWatchlistPress,
        };
    return (
      <IllustratedMessageView
        {...message}
        illustration={vm.hasError ? 'ListRetrievingErrors' : 'PortfolioNotLoggedInError'}
        style={styles.message}
      />
    );
  },
);

const styles = StyleSheet.create({
  message: { paddingBottom: spacing[16] },
  // As high as a few rows, which then take its place.
  loading: { height: 120, alignItems: 'center', justifyContent: 'center' },
});
