/*
 * Puts the portfolio screen together around one trades model, which the gate, the list and the
 * close sheet share, so that all three work on the same state. The sorting sheet has a view model
 * of its own and stands outside the gate. It is mounted only while its feature flag has a truthy
 * payload.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TradesCloseSheet } from '../../components/close-sheet/TradesCloseSheet';
import { PortfolioScreenGate } from '../../components/gate/PortfolioScreenGate';
import { usePortfolioSortingViewModel } from '../../hooks/usePortfolioSortingViewModel';
import { useTradesViewModel } from '../../hooks/useTradesViewModel';
import { PortfolioSortingModal } from './parts/PortfolioSortingModal';
import { TradesListTabView } from './TradesListTabView';

/**
 * Kept outside the component, so that each render hands the hook the same object.
 */
const OPTIONS = { location: 'Portfolio' };

/** The open positions and pending orders of the active account. */
export const PortfolioScreen = observer(() => {
  const { activeTradingAccountStore, featureFlagsStore } = useStores();
  const model = useTradesViewModel(OPTIONS);
  // Called whatever the flag says, since a hook may not depend on a condition.
  const sorting = usePortfolioSortingViewModel();
  const styles = useStyles();
  return (
    <View style={styles.screen}>
      <PortfolioScreenGate model={model} showTabs>
        {/* Another account begins at the top of its list, with the switches where its new model has them. */}
        <TradesListTabView key={activeTradingAccountStore.activeAccountId} model={model} />
        <TradesCloseSheet model={model} isInTab />
      </PortfolioScreenGate>
      {featureFlagsStore.get('POSITION_ORDER_SORTING_2026_06').payload && (
        <PortfolioSortingModal vm={sorting} />
      )}
    </View>
  );
});

/**
 * The padding keeps the content below the top inset, while the surface colour still runs beneath
 * it.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary, paddingTop: safePaddings.paddingTop },
}));
