/*
 * Draws the selected tab's trades in a collapsing list with a footer below it. The model supplies
 * the rows, and the memoised pieces around them depend on the model alone, so they keep their
 * identity when rows change. The id from getPortfolioItemId serves both as the list's key and to
 * find the last row.
 */
import type { ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CollapsingList } from '#/platform/scrolling/collapse/CollapsingList';
import { getPortfolioItemId, type PortfolioItem } from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioListHeaderView } from './parts/PortfolioListHeaderView';
import { PortfolioTopBarComponent } from './parts/PortfolioTopBarComponent';
import { TradeListItemView } from './parts/TradeListItemView';
import { TradesFooterComponent } from './parts/TradesFooterComponent';
import { TradesListStateComponent } from './parts/TradesListStateComponent';
import { portfolioScreenTestIds } from './portfolioScreenTestIds';
import { useTradesListAnimation } from './useTradesListAnimation';

/**
 * How far beyond the visible part rows are drawn ahead of scrolling.
 */
const LIST_DRAW_DISTANCE = 250;
/**
 * Two rows still make a short list; a third ends that.
 */
const MOST_ROWS_OF_SHORT_LIST = 2;

const { footerView, scrollView } = portfolioScreenTestIds.tradesView;

/** The trades of the selected tab, between the header that collapses and the button that ends them all. */
export const TradesListTabView = observer(({ model }: { model: TradesViewModel }) => {
  const list = useTradesListAnimation(model);
  const { isConsolidatedView, selectedList } = model;
  const count = selectedList.length;

  // The list does not draw a row again only because its index has changed.
  const last = selectedList.at(-1);
  // Undefined for an empty list. Being a text, it stays equal when the last trade is replaced by
  // another object with the same id, so renderItem is not made anew for that.
  const lastKey = last && getPortfolioItemId(last);
  // With lastKey as a dependency, a new last row brings a new renderItem, and the row that was
  // last before is drawn again without its mark.
  const renderItem = useCallback<ListRenderItem<PortfolioItem>>(
    ({ item }) => (
      <TradeListItemView item={item} model={model} isLastItem={getPortfolioItemId(item) === lastKey} />
    ),
    [model, lastKey],
  );
  // FlashList reuses row views within one type, so naming the two layouts apart keeps a
  // consolidated row from taking over the view of a normal one.
  const getItemType = useCallback(
    () => (isConsolidatedView ? 'consolidated' : 'normal'),
    [isConsolidatedView],
  );
  // They observe for themselves, and need not draw again with every change of the rows.
  const parts = useMemo(
    () => ({
      bar: <PortfolioTopBarComponent model={model} />,
      header: <PortfolioListHeaderView model={model} />,
      ListEmptyComponent: <TradesListStateComponent model={model} />,
    }),
    [model],
  );

  return (
    <View style={styles.frame}>
      <CollapsingList
        {...parts}
        ref={list}
        testID={scrollView}
        fillerTestID={footerView}
        data={selectedList}
        renderItem={renderItem}
        keyExtractor={getPortfolioItemId}
        getItemType={getItemType}
        drawDistance={LIST_DRAW_DISTANCE}
        isShort={count <= MOST_ROWS_OF_SHORT_LIST}
      />
      <TradesFooterComponent model={model} />
    </View>
  );
});

/**
 * Cuts off whatever is drawn outside the frame.
 */
const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
