/*
 * Shows the trades of one instrument, or an error or loading view in their place. Two models work
 * together: viewModel tells which state to show and whether the summary stands on top, while
 * trades supplies the rows and is handed to each of them.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { spacing } from '#/ui-kit/tokens/layout';
import { TradesListErrorView } from '../../components/list-states/TradesListErrorView';
import { TradesListLoadingView } from '../../components/list-states/TradesListLoadingView';
import { PortfolioConsolidatedItemView } from '../../components/rows/PortfolioConsolidatedItemView';
import { getPortfolioItemId, type PortfolioItem } from '../../logic/PortfolioItem';
import type { SymbolTradesViewModel } from '../../view-models/SymbolTradesViewModel';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { SymbolSummaryComponent } from './SymbolSummaryComponent';
import { symbolTradesTestIds } from './symbolTradesTestIds';

/**
 * The two models must be made for the same symbol and type, since hasTrades of one decides whether
 * the rows of the other are shown.
 */
type Props = { viewModel: SymbolTradesViewModel; trades: TradesViewModel };

export const SymbolTradesListComponent = observer(({ viewModel, trades }: Props) => {
  // The function stays the same while the trades model does, so a redraw of this observer does not
  // hand the list a new row renderer. The hook has to stay above the early returns below, as React
  // needs the same hooks at each render.
  const renderItem = useCallback<ListRenderItem<PortfolioItem>>(
    ({ item }) => <PortfolioConsolidatedItemView item={item} model={trades} displayType="full" />,
    [trades],
  );
  const { isLoading, hasError } = viewModel.portfolio;
  // The error comes first and wins even when trades are still held.
  if (hasError) return <TradesListErrorView containerStyle={styles.fill} />;
  // With no trades there are three skeleton rows during loading and a blank padded area after it.
  // Trades that are already held stay on screen during a load, because loading is looked at only
  // here.
  if (!viewModel.hasTrades) {
    return <View style={styles.content}>{isLoading && <TradesListLoadingView skeletonCount={3} />}</View>;
  }
  // The summary is the list's header, so it scrolls away with the rows.
  return (
    <WhileLaidOut>
      <FlashList
        {...keyboardScrolling}
        {...recycledRows}
        testID={symbolTradesTestIds.list}
        data={trades.selectedList}
        renderItem={renderItem}
        keyExtractor={getPortfolioItemId}
        maintainVisibleContentPosition={KEEP_OFFSET}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          viewModel.isConsolidatedPositionView ? <SymbolSummaryComponent viewModel={viewModel} /> : null
        }
      />
    </WhileLaidOut>
  );
});

/**
 * The loading view and the list share the content padding, so skeletons start where the rows will.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: spacing[16], paddingTop: spacing[16] },
});
