/*
 * Chooses what stands below the chips by `vm.content`: an error with retry, a maintenance notice,
 * an empty message or the rows themselves. The rows may be followed by a link to the rest of the
 * list.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { CompactWatchlistComponent } from '#/features/watchlists/components/CompactWatchlistComponent';
import { TrendingMaintenanceView } from '#/features/watchlists/components/TrendingMaintenanceView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import type { WatchlistWidgetViewModel } from '../../view-models/WatchlistWidgetViewModel';
import { WidgetLinkView } from '../widget/WidgetLinkView';
import { WidgetMessageView } from '../widget/WidgetMessageView';
import { WatchlistWidgetErrorView } from './WatchlistWidgetErrorView';
import { watchlistWidgetTestIds as testIds } from './watchlistWidgetTestIds';

const { NoWatchlists } = illustrationRegistry;

/** The first instruments of the selected list, or why it has none. */
export const SelectedWatchlistComponent = observer(({ vm }: { vm: WatchlistWidgetViewModel }) => {
  const { addSymbols, emptyWatchlist, viewMore } = useStrings().homeScreen.watchlistWidget;
  // Read once, so that the switch and the check for `emptyOwn` within it see the same value.
  const { content } = vm;
  switch (content) {
    case 'error':
      return <WatchlistWidgetErrorView vm={vm} />;
    case 'maintenance':
      return <TrendingMaintenanceView testIds={testIds.maintenance} />;
    case 'emptyOwn':
    // Both kinds of empty list share picture and message, but only the user's own gets the button
    // for adding instruments.
    case 'emptyOther':
      return (
        <WidgetMessageView
          testID={testIds.emptyWatchlist}
          picture={<NoWatchlists width={64} height={64} />}
          message={emptyWatchlist}
          button={content === 'emptyOwn' ? { text: addSymbols, onPress: vm.onPressAddSymbols } : undefined}
        />
      );
    // Takes all content not named above, `loading` among it, so the rows of a list that is still
    // coming are drawn by the same component as the finished ones. The symbols are passed as a
    // function and are thus read when CompactWatchlistComponent calls it, not in this render.
    default: {
      // Needs both more symbols and a tab to show them in. With more symbols but no tab there is
      // no link, and the rows then get `lastRows` to end the card.
      const leadsOn = vm.hasMoreSymbols && vm.hasWatchlistTab;
      return (
        <>
          <MarketSymbolsHeaderView style={styles.columns} />
          <CompactWatchlistComponent
            selectedCategory={() => vm.symbolsBySelectedCategory}
            testID={testIds.marketData}
            style={!leadsOn && styles.lastRows}
          />
          {leadsOn && (
            <WidgetLinkView
              text={viewMore}
              onPress={vm.onPressViewMore}
              style={styles.link}
              testID={testIds.viewMore}
            />
          )}
        </>
      );
    }
  }
});

/**
 * `columns` drops the header's side padding because WatchlistWidgetView already pads the list.
 */
const styles = StyleSheet.create({
  columns: { paddingHorizontal: 0, paddingBottom: spacing[12] },
  // The last row needs no gap below it.
  lastRows: { marginBottom: -spacing[12] },
  link: { alignSelf: 'center' },
});
