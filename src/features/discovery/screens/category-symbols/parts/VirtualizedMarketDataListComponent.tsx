/*
 * Joins the view model to the scrolling list: names go in as plain strings, rows come from
 * `renderItem`, and `onLoadMore` is handed over for when the end is reached. The footer shows how
 * loading further ones goes, from `footerState`. Only the footer reads that state here, so going
 * from loading to error does not by itself redraw the list component.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import { SymbolsListView } from '#/features/instruments/components/SymbolsListView';
import type { CategorySymbolsListViewModel } from '../../../view-models/category-symbols/CategorySymbolsListViewModel';
import { categorySymbolsTestIds as testIds } from '../categorySymbolsTestIds';
import { CategorySymbolRow } from './CategorySymbolRow';
import { CategorySymbolsListErrorView } from './CategorySymbolsListErrorView';
import { CategorySymbolsListSkeletonView } from './CategorySymbolsListSkeletonView';

type ListProps = { vm: CategorySymbolsListViewModel };

/** Below the last instrument: further ones are on their way, or have failed. */
const Footer = observer(({ vm: { list } }: ListProps) => {
  switch (list.footerState) {
    case 'loading':
      return (
        <View testID={testIds.footer.loading.container}>
          <CategorySymbolsListSkeletonView rowCount={3} testID={testIds.footer.loading.skeleton} />
        </View>
      );
    case 'error':
      // The handler is looked up at the press, not at drawing, and a press does nothing if there
      // is none.
      return <CategorySymbolsListErrorView isFooter onRetry={() => list.onRetryLoadMore?.()} />;
    default:
      return null;
  }
});

/** The instruments with their live prices, and further ones as the user scrolls. */
export const VirtualizedMarketDataListComponent = observer(({ vm }: ListProps) => {
  const { list, screenLocation } = vm;
  // Keeps one function until the location changes, so a redraw for another reason does not hand
  // the list a new row renderer.
  const renderItem = useCallback(
    ({ item }: { item: string }) => <CategorySymbolRow name={item} screenId={screenLocation} />,
    [screenLocation],
  );
  return (
    <SymbolsListView
      testID={testIds.list}
      names={list.symbols}
      content={vm}
      query={list.selectedFilter}
      renderItem={renderItem}
      onEndReached={list.onLoadMore}
      ListFooterComponent={<Footer vm={vm} />}
    />
  );
});
