/*
 * Shows the lists in one of two scroll containers that share their props. The virtualized one
 * serves a sheet of fixed height, the plain one a sheet that grows with its content. An empty
 * result needs the plain one, since only that branch draws the state view.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { SheetList, SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import type { Watchlist } from '../../logic/Watchlist';
import type { AddToWatchlistScreenViewModel } from '../../view-models/add-to/AddToWatchlistScreenViewModel';
import { AddToWatchlistItemComponent } from './AddToWatchlistItemComponent';
import { AddToWatchlistStateView } from './AddToWatchlistStateView';
import { addToWatchlistTestIds as testIds } from './addToWatchlistTestIds';

type AddToWatchlistListComponentProps = {
  viewModel: AddToWatchlistScreenViewModel;
  shouldUseVirtualizedList: boolean;
  /** What the header of the sheet covers. */
  paddingTop: number;
};

/**
 * The virtualized list takes text as a key, whereas the plain branch can give React the id as it
 * is.
 */
const getKey = ({ id }: Watchlist) => String(id);

/** The lists, or why there are none. */
export const AddToWatchlistListComponent = observer(
  ({ viewModel, shouldUseVirtualizedList, paddingTop }: AddToWatchlistListComponentProps) => {
    const { vm } = viewModel;
    // Stays the same function while `vm` does, so a new render of this component alone gives the
    // virtualized list no reason to draw its rows again. The rows observe the view model
    // themselves.
    const renderItem = useCallback(
      ({ item }: { item: Watchlist }) => <AddToWatchlistItemComponent watchlist={item} vm={vm} />,
      [vm],
    );
    const scrolling = {
      ...keyboardScrolling,
      testID: testIds.list,
      showsVerticalScrollIndicator: false,
      contentContainerStyle: { paddingTop },
    };
    return shouldUseVirtualizedList ? (
      <SheetList {...scrolling} data={vm.orderedWatchlists} keyExtractor={getKey} renderItem={renderItem} />
    ) : (
      <SheetScrollView {...scrolling}>
        {vm.orderedWatchlists.length === 0 && <AddToWatchlistStateView viewModel={viewModel} />}
        {vm.orderedWatchlists.map((watchlist) => (
          <AddToWatchlistItemComponent key={watchlist.id} watchlist={watchlist} vm={vm} />
        ))}
      </SheetScrollView>
    );
  },
);
