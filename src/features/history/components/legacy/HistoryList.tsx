/*
 * Shows the records of the older history in sections, or in their place the one reason why there
 * are none. `HistoryList` passes the sections and the feed on to the shared sections view and
 * gives it `HistoryListState` as the element for an empty list. Both are observers of the same
 * model, so each redraws by itself when what it reads from the pager or the feed changes.
 */
import { observer } from 'mobx-react-lite';
import { type ReactElement, useCallback, useMemo } from 'react';
import { EmptyViewSmall } from '#/legacy-ui/components/screens/EmptyViewSmall';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { HistoryListModel } from '../list/HistoryListView';
import { HistorySectionsView } from '../list/HistorySectionsView';
import { ConnectionFailureView } from './ConnectionFailureView';
import { HistorySkeleton } from './HistorySkeleton';
import type { HistoryListTestIds } from './historyTestIdsLegacy';
import { NoAccountView } from './NoAccountView';

/**
 * Leaves `sections` out of the model, as the reason for an empty list does not depend on the kind
 * of record.
 */
type StateProps = {
  model: Omit<HistoryListModel<HistoryRecord>, 'sections'>;
  testIds: HistoryListTestIds;
  /** The user is looking for something, so an empty list says that there is no match. */
  hasSearchTerm?: boolean;
};

/**
 * Adds the sections back, typed by the same `Entry` that `renderItem` takes, so a list of one kind
 * of record cannot be given a card for another.
 */
type HistoryListProps<Entry extends HistoryRecord> = StateProps & {
  model: HistoryListModel<Entry>;
  renderItem: (record: Entry) => ReactElement;
};

/** Why the list shows nothing. */
const HistoryListState = observer(({ model, testIds, hasSearchTerm }: StateProps) => {
  const { styles } = useTheme(stylesCreator);
  const { empty } = useStrings().historyScreen;
  const { pager, feed, hasTradingAccounts, onReload } = model;
  // The order of these checks matters. Loading comes first, so a reload after a failure shows the
  // skeleton and not the old failure.
  if (pager.isHistoryLoading || feed.isSearching) return <HistorySkeleton />;
  // Ahead of the failure, since reloading would not help a user without an account.
  if (!hasTradingAccounts) return <NoAccountView containerStyle={styles.state} />;
  if (pager.hasConnectionFailure || feed.hasFailed) {
    // If both have failed, the retry of the feed wins. `onReload` is taken when the pager alone
    // has failed.
    const reload = feed.hasFailed ? feed.onRetry : onReload;
    return <ConnectionFailureView testIds={testIds.connectionFailure} onReload={reload} />;
  }
  // Reached when nothing is loading, an account exists and nothing has failed, so the list is
  // truly empty.
  return (
    <EmptyViewSmall
      testID={testIds.empty}
      Image={NoResultIllustration}
      title={hasSearchTerm ? empty.searchTitle : empty.title}
      containerStyle={styles.state}
    />
  );
});

/** The records of the older history under their days, or why there are none. */
export const HistoryList = observer(
  <Entry extends HistoryRecord>({
    model,
    testIds,
    hasSearchTerm = false,
    renderItem,
  }: HistoryListProps<Entry>) => {
    // Kept the same between renders while the ids stay, so the sections view is not handed a new
    // function each time.
    const renderTitle = useCallback(
      (title: string, isFirst: boolean) => (
        <SectionTitle testID={testIds.list.sectionHeader} title={title} isFirst={isFirst} />
      ),
      [testIds],
    );
    // The element may stay the same while the state moves from skeleton to failure:
    // `HistoryListState` observes the model itself and needs no new props for that.
    const empty = useMemo(
      () => <HistoryListState model={model} testIds={testIds} hasSearchTerm={hasSearchTerm} />,
      [model, testIds, hasSearchTerm],
    );
    // A new `filterKey` makes React mount a new list in place of the old one, so what the old one
    // held, such as its scroll position, does not carry over to other records.
    return (
      <HistorySectionsView
        key={model.filterKey}
        testID={testIds.list.name}
        sections={model.sections}
        feed={model.feed}
        renderTitle={renderTitle}
        renderRecord={renderItem}
        empty={empty}
      />
    );
  },
);

/**
 * Every title but the first has 24 of space above it, which parts it from the cards of the day
 * before.
 */
const SectionTitle = ({ title, isFirst, testID }: { title: string; isFirst: boolean; testID: string }) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <Text testID={testID} accessibilityRole="header" style={[styles.title, !isFirst && styles.later]}>
      {title}
    </Text>
  );
};

const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    state: { paddingTop: 32 },
    title: { ...typeface.title.m, paddingBottom: 12, color: product.text.strong },
    later: { paddingTop: 24 },
  }) as const;
