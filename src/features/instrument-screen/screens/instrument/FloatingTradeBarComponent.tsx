import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BuySellButtonView } from '#/features/order-entry/components/buttons/BuySellButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { useIsInTab } from './useIsInTab';

/** The way to the order ticket from every tab. With quick trade on, the chart's tab has buttons of its own. */
export const FloatingTradeBarComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const isInTab = useIsInTab();
  if (model.isQuickTradeEnabled || !model.symbol) return null;
  return (
    <View style={[styles.bar, !isInTab && styles.clearOfEdge]}>
      <BuySellButtonView
        bidPrice={() => model.bidPrice}
        askPrice={() => model.askPrice}
        spread={() => model.spread}
        onSellPress={model.onSellPress}
        onBuyPress={model.onBuyPress}
        onDisabledSellPress={model.onDisabledSellPress}
        onDisabledBuyPress={model.onDisabledBuyPress}
        disabled={!model.hasMarketData}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  bar: { padding: spacing[16], backgroundColor: colors.surface.primary },
  clearOfEdge: { paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom) },
}));
