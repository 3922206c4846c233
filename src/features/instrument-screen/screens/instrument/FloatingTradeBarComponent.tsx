import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { InstrumentTradeButtonsComponent } from '../../components/InstrumentTradeButtonsComponent';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { useIsInTab } from './useIsInTab';

/** The way to the order ticket from every tab. With quick trade on, the chart's tab has buttons of its own. */
export const FloatingTradeBarComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const isInTab = useIsInTab();
  if (model.isQuickTradeEnabled || !model.symbol) return null;
  return (
    <View style={[styles.bar, !isInTab && styles.clearOfEdge]}>
      <InstrumentTradeButtonsComponent model={model} disabled={!model.hasMarketData} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  bar: { padding: spacing[16], backgroundColor: colors.surface.primary },
  clearOfEdge: { paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom) },
}));
