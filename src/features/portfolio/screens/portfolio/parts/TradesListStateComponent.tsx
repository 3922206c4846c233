/*
 * Supplies what the list shows when it has no rows to draw. The choice between loading, error and
 * empty is left to the inner view, which gets the model; this component gives it five skeleton
 * rows, a message with a way to explore, and an error view.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { PortfolioWidgetEmptyTabContentView } from '../../../components/list-states/PortfolioWidgetEmptyTabContentView';
import { TradesListEmptyView } from '../../../components/list-states/TradesListEmptyView';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';
import { portfolioScreenTestIds } from '../portfolioScreenTestIds';
import { PortfolioErrorListView } from './PortfolioErrorListView';

/** Stands in place of the rows while they load, could not be loaded, or there are none. */
export const TradesListStateComponent = observer(({ model }: { model: TradesViewModel }) => {
  const { localeStore } = useStores();
  // This word ends a translation key, so it must match the key's spelling: the order view reads
  // homeScreen.portfolioWidget.empty.orders, and otherwise the key ends in positions.
  const list = model.isOrderView ? 'orders' : 'positions';
  return (
    <View style={styles.inset}>
      <TradesListEmptyView
        model={model}
        testId={portfolioScreenTestIds.tradesView.emptyView}
        skeletonCount={5}
        emptyTradeView={
          <View style={styles.empty}>
            <PortfolioWidgetEmptyTabContentView
              message={localeStore.t(`homeScreen.portfolioWidget.empty.${list}`)}
              onExplorePress={model.onExplorePress}
            />
          </View>
        }
        consolidatedPortfolioErrorView={
          <PortfolioErrorListView title={localeStore.t('portfolioScreen.consolidatedFailedToLoad.title')} />
        }
      />
    </View>
  );
});

/**
 * These styles can be built once at load, since the spacing comes from imported constants and not
 * from the theme.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: spacing[16] },
  empty: { paddingTop: spacing[24] },
});
