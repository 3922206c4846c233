import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { AddToWatchlistScreenViewModel } from '../../view-models/add-to/AddToWatchlistScreenViewModel';
import { addToWatchlistTestIds as testIds } from './addToWatchlistTestIds';

const PICTURE = { width: 80, height: 80 };

/** Why there are no lists to tick. */
export const AddToWatchlistStateView = observer(
  ({ viewModel }: { viewModel: AddToWatchlistScreenViewModel }) => {
    const { vm, onCreateNewWatchlistPress } = viewModel;
    const styles = useStyles();
    const { watchlistScreenRedesign, watchlistsScreen } = useStrings();
    const { addToWatchlist, errors } = watchlistsScreen;
    if (vm.isWatchlistsLoading) {
      return (
        <View style={styles.loading}>
          <SpinnerView testID={testIds.loading} />
        </View>
      );
    }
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
    const kind = vm.hasError ? 'ListRetrievingErrors' : 'PortfolioNotLoggedInError';
    const Picture = illustrationRegistry[`${kind}${styles.isDark ? 'Dark' : 'Light'}`];
    return (
      <BaseActionIconView
        {...message}
        style={styles.message}
        iconStyle={PICTURE}
        Icon={<Picture {...PICTURE} />}
      />
    );
  },
);

const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  message: { paddingBottom: spacing[16] },
  // As high as a few rows, which then take its place.
  loading: { height: 120, alignItems: 'center', justifyContent: 'center' },
}));
