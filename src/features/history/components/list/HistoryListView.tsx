/*
 * Draws a history list and decides what stands in it while it has no records. HistoryListView
 * hands the sections and the feed of its model to HistorySectionsView, together with one element
 * for the empty case. That element reads the pager and the feed by itself, so a change of loading
 * or failure redraws it without the list around it having to pass anything down.
 */
import { observer } from 'mobx-react-lite';
import { type ReactElement, useCallback, useMemo } from 'react';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import type { HistorySection } from '../../logic/groupByDay';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { HistoryPager } from '../../stores/HistoryPager';
import type { HistoryFeed } from '../../view-models/HistoryFeed';
import { HistoryEmptyStateComponent } from './HistoryEmptyStateComponent';
import { HistorySectionHeaderView } from './HistorySectionHeaderView';
import { HistorySectionsView } from './HistorySectionsView';
import { HistorySkeletonView } from './HistorySkeletonView';

/**
 * What the empty case needs to know, kept apart from the sections so that it does not depend on
 * the type of the records.
 */
type StateModel = {
  readonly pager: HistoryPager;
  readonly feed: HistoryFeed;
  readonly hasTradingAccounts: boolean;
  readonly onReload: () => void;
};

export type HistoryListModel<Entry extends HistoryRecord> = StateModel & {
  readonly sections: readonly HistorySection<Entry>[];
  /** Another one builds the list anew, from the top. */
  readonly filterKey?: string;
  /** Another one brings the list back to its top. */
  readonly query?: string;
};

type HistoryListViewProps<Entry extends HistoryRecord> = {
  testID: string;
  sectionHeaderTestID: string;
  model: HistoryListModel<Entry>;
  renderItem: (record: Entry) => ReactElement;
  /** With it the list can be pulled. */
  refresh?: { readonly isRefreshing: boolean; readonly onRefresh: () => void };
};

/** There may be nothing, or only nothing yet. */
const HistoryListStateComponent = observer(({ model }: { model: StateModel }) => {
  // When the feed has failed, the button retries the feed. When only the pager reports a lost
  // connection, it calls onReload of the model.
  const { pager, feed, hasTradingAccounts, onReload } = model;
  // Comes before the test for failures: while an answer is still awaited, neither "nothing found"
  // nor an earlier error may show.
  if (pager.isHistoryLoading || feed.isSearching) return <HistorySkeletonView />;
  return (
    <HistoryEmptyStateComponent
      hasTradingAccounts={hasTradingAccounts}
      hasError={pager.hasConnectionFailure || feed.hasFailed}
      onReload={feed.hasFailed ? feed.onRetry : onReload}
    />
  );
});

/** A list of the history in each of its states. */
export const HistoryListView = observer(
  <Entry extends HistoryRecord>({
    testID,
    sectionHeaderTestID,
    model,
    renderItem,
    refresh,
  }: HistoryListViewProps<Entry>) => {
    // Kept the same between renders, since HistorySectionsView builds its renderItem from it and
    // would otherwise renew that each time.
    const renderTitle = useCallback(
      (title: string, isFirst: boolean) => (
        <HistorySectionHeaderView testID={sectionHeaderTestID} title={title} hasTopMargin={!isFirst} />
      ),
      [sectionHeaderTestID],
    );
    const empty = useMemo(() => <HistoryListStateComponent model={model} />, [model]);
    return (
      <HistorySectionsView
        key={model.filterKey}
        testID={testID}
        sections={model.sections}
        feed={model.feed}
        renderTitle={renderTitle}
        renderRecord={renderItem}
        empty={empty}
        query={model.query}
        refreshControl={
          refresh && <RefreshControlView refreshing={refresh.isRefreshing} onRefresh={refresh.onRefresh} />
        }
      />
    );
  },
);
