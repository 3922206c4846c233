/*
 * Chooses between two forms of the header by a feature flag. With the flag on, the sorting header
 * takes over entirely; otherwise the tabs stand above a row that holds just the view switch.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioSortingHeaderComponent } from './PortfolioSortingHeaderComponent';
import { PortfolioTabsComponent } from './PortfolioTabsComponent';
import { TradesIconTabView } from './TradesIconTabView';

/** The controls above a list of trades, with or without sorting. */
export const PortfolioTradesHeaderTabsView = observer(({ model }: { model: TradesViewModel }) => {
  const { featureFlagsStore } = useStores();
  if (featureFlagsStore.get('POSITION_ORDER_SORTING_2026_06').payload) {
    return <PortfolioSortingHeaderComponent model={model} />;
  }
  // This form has no skeletons and no transition: the switch is mounted or removed at once as
  // shouldHideControls changes, and the tabs stay in either case.
  return (
    <View>
      <PortfolioTabsComponent model={model} />
      {!model.shouldHideControls && (
        <View style={styles.controls}>
          <TradesIconTabView selectedTab={model.selectedIconTab} onTabPress={model.onIconTabPress} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', justifyContent: 'flex-end', paddingTop: spacing[12] },
});
