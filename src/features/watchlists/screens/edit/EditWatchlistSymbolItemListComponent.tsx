/*
 * Draws the body of the screen where one watchlist is edited. The view model's state picks one of
 * four views, tested in this order: a spinner, an error with a retry button, an invitation to add
 * instruments, and the reorderable rows. Presses and drags go back to the view model as callbacks.
 * The component observes it, so a change of state there draws the right view again.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { BaseSpinnerContainerView } from '#/legacy-ui/components/screens/BaseSpinnerContainerView';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStrings } from '#/localisation/useStrings';
import { ReorderableList } from '#/platform/lists/ReorderableList';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { WatchlistEmptyView } from '../../components/WatchlistEmptyView';
import type { EditWatchlistViewModel } from '../../view-models/EditWatchlistViewModel';
import { EditWatchlistSymbolItemComponent } from './EditWatchlistSymbolItemComponent';
import { editWatchlistTestIds as testIds } from './editWatchlistTestIds';

/**
 * Serves as the row key, so two instruments of one list must not share a name.
 */
const getName = ({ name }: ProtoOrvoSymbol) => name;

/** The instruments of the list, or what there is in their place. */
export const EditWatchlistSymbolItemListComponent = observer(({ vm }: { vm: EditWatchlistViewModel }) => {
  const styles = useStyles();
  const { watchlistScreenRedesign, watchlistsScreen } = useStrings();
  // The handler is taken off the view model and called without it, so it must not depend on its
  // receiver.
  const { onRemoveSymbolPress } = vm;
  // Keeps the same function for as long as the handler is the same, so a redraw of this component
  // does not by itself give the list a new way to draw its rows.
  const renderItem = useCallback(
    ({ item }: { item: ProtoOrvoSymbol }) => (
      <EditWatchlistSymbolItemComponent symbol={item} onDeleteSymbolPress={onRemoveSymbolPress} />
    ),
    [onRemoveSymbolPress],
  );
  // Must come before the check for emptiness, or a list that is still being loaded would be shown
  // as an empty one.
  if (vm.isWatchlistStoreLoading) return <BaseSpinnerContainerView testID={testIds.loading} />;
  if (vm.hasError) {
    return (
      <IllustratedMessageView
        testID={testIds.error}
        illustration="ListRetrievingErrors"
        style={styles.error}
        subtitle={watchlistsScreen.errors.myWatchlist}
        buttonTitle={watchlistScreenRedesign.errorListView.button}
        onPress={vm.onRetryPress}
      />
    );
  }
  // A missing watchlist and one with zero symbols both end here, since undefined and 0 are equally
  // falsy.
  if (!vm.watchlist?.symbols.length) {
    return (
      <WatchlistEmptyView
        title={watchlistScreenRedesign.emptyState.title}
        buttonText={watchlistsScreen.newEmptyWatchlist.button}
        onPress={vm.onAddSymbolsPress}
      />
    );
  }
  return (
    <ReorderableList
      testID={testIds.list}
      data={vm.orderedSymbols}
      keyExtractor={getName}
      renderItem={renderItem}
      onReorder={vm.onReorderSymbols}
      contentPaddingBottom={styles.safeBottom}
    />
  );
});

/**
 * safeBottom is a plain padding value and not a style, because the list takes it as
 * contentPaddingBottom.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  safeBottom: safePaddings.paddingBottom,
  error: { flex: 1, padding: spacing[16] },
}));
