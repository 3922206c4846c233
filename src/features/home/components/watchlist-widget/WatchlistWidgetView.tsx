/*
 * Decides between the whole-card states and the chips with a list below them. Without categories
 * to show, it draws an error, an invitation to create a list or the skeleton. With them, the chips
 * stay in place while SelectedWatchlistComponent fades from one state or list to the next and the
 * card resizes to fit.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { WatchlistCategoriesListView } from '#/features/watchlists/components/WatchlistCategoriesListView';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { WatchlistWidgetViewModel } from '../../view-models/WatchlistWidgetViewModel';
import { useWhileInSight } from '../widget/useWhileInSight';
import { SelectedWatchlistComponent } from './SelectedWatchlistComponent';
import { WatchlistWidgetEmptyView } from './WatchlistWidgetEmptyView';
import { WatchlistWidgetErrorView } from './WatchlistWidgetErrorView';
import { WatchlistWidgetSkeletonView } from './WatchlistWidgetSkeletonView';

/**
 * Shared by the resizing and the fading, so that both take equally long.
 */
const RESIZING_MS = 120;

/** The chips and the list that is selected among them. Whoever reads the lists has them loaded. */
export const WatchlistWidgetView = observer(({ vm }: { vm: WatchlistWidgetViewModel }) => {
  useWhileInSight(vm.retryRankedLists);
  // The three values are read in one callback, so they describe the same moment and the branches
  // below cannot mix an old one with a new.
  const { content, selectedId, showCategories } = useReadInSight()(() => ({
    content: vm.content,
    selectedId: vm.selectedCategory?.id,
    showCategories: vm.showCategories,
  }));
  // Here an error concerns the card as a whole. Content other than the two cases below, such as
  // `loading`, ends at the skeleton.
  if (!showCategories) {
    if (content === 'error') return <WatchlistWidgetErrorView vm={vm} />;
    if (content === 'noWatchlists')
      return <WatchlistWidgetEmptyView onPressCreateWatchlist={vm.onPressCreateWatchlist} />;
    return <WatchlistWidgetSkeletonView />;
  }
  // Instruments take the places of their placeholders at once.
  const state = content === 'loading' ? 'symbols' : content;
  // The name changes with the state or the list. For a list with id 7, loading and symbols are
  // both `symbols 7`, so nothing fades when the prices come. A failure makes it `error 7`, and
  // choosing list 8 makes it `symbols 8`.
  return (
    <ResizingView duration={RESIZING_MS} style={styles.column}>
      <WatchlistCategoriesListView vm={vm} />
      <Fading name={`${state} ${selectedId}`} duration={RESIZING_MS} style={styles.list}>
        <SelectedWatchlistComponent vm={vm} />
      </Fading>
    </ResizingView>
  );
});

// As wide as the card, so that the chips scroll and fade at its edges.
const styles = StyleSheet.create({
  column: { gap: spacing[12], marginHorizontal: -spacing[16], overflow: 'hidden' },
  list: { flexGrow: 0, paddingHorizontal: spacing[16] },
});
