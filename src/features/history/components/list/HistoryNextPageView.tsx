/*
 * Draws the footer of a history list from the state of its feed: a message with a retry button, a
 * spinner, or nothing. HistorySectionsView mounts it only when there are rows, so an empty list
 * does not tell of the same failure twice.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryFeed } from '../../view-models/HistoryFeed';
import { historyTestIds } from '../historyTestIds';

const testIds = historyTestIds.nextPage;

/** Below the last record: the next page is on its way, or has failed. */
export const HistoryNextPageView = observer(({ feed }: { feed: HistoryFeed }) => {
  const styles = useStyles();
  const { connectionFailure } = useStores().localeStore.strings.historyScreenRedesign.emptyState;
  // A failure is tested before a running search, the other way round than in the empty state of
  // the list.
  if (feed.hasFailed) {
    return (
      <View testID={testIds.failure} style={styles.row}>
        <TextView preset="Body/SM" color="secondary" align="center">
          {connectionFailure.title}
        </TextView>
        <ButtonView
          testID={testIds.retry}
          variant="neutral"
          size="s"
          text={connectionFailure.reload}
          onPress={feed.onRetry}
        />
      </View>
    );
  }
  // Null once the feed neither searches nor has failed, so no blank row is left below the last
  // record.
  return feed.isSearching ? (
    <View testID={testIds.loading} style={styles.row}>
      <SpinnerView />
    </View>
  ) : null;
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[24] },
}));
