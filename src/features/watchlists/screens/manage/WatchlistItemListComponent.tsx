/*
 * Shows the followed watchlists as rows that can be dragged into another order. The view model
 * supplies the ordered lists and receives the new order. The lists to explore are the footer, so
 * they scroll along with the rows but cannot be dragged among them.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { ACCOUNT_SUMMARY_BAR_HEIGHT } from '#/features/account-summary/components/bar/barStyles';
import { ReorderableList } from '#/platform/lists/ReorderableList';
import { spacing } from '#/ui-kit/tokens/layout';
import type { WatchlistType } from '../../logic/Watchlist';
import type { ManageWatchlistsViewModel } from '../../view-models/manage/ManageWatchlistsViewModel';
import { ExploreWatchlistListComponent } from './ExploreWatchlistListComponent';
import { manageWatchlistsTestIds } from './manageWatchlistsTestIds';
import { WatchlistItemComponent } from './WatchlistItemComponent';

/**
 * Keys go by id and not by position, so a row keeps its identity when it is moved.
 */
const getId = ({ id }: WatchlistType) => id;

/** The lists in the user's order, and below them what else the broker offers. */
export const WatchlistItemListComponent = observer(({ vm }: { vm: ManageWatchlistsViewModel }) => {
  // The view model is the one thing the rows need from outside, so the function stays the same
  // until that is replaced.
  const renderItem = useCallback(
    ({ item, index }: { item: WatchlistType; index: number }) => (
      <WatchlistItemComponent watchlist={item} index={index} vm={vm} />
    ),
    [vm],
  );
  // The bottom padding is the height of the account summary bar and a little more, so the end of
  // the footer can be scrolled clear of the bar.
  return (
    <ReorderableList
      testID={manageWatchlistsTestIds.watchlistList}
      data={vm.followedWatchlistsOrdered}
      keyExtractor={getId}
      renderItem={renderItem}
      ListFooterComponent={<ExploreWatchlistListComponent vm={vm} />}
      contentPaddingBottom={ACCOUNT_SUMMARY_BAR_HEIGHT + spacing[16]}
      onReorder={vm.onReorderFollowedWatchlists}
    />
  );
});
