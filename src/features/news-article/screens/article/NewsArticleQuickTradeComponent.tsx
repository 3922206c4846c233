/*
 * Draws a block for trading one instrument, with the state of its market and its name above the
 * controls. The params go straight into the view model of the instrument, which both kinds of
 * controls share. Its isOneClickTradingEnabled picks between the quick trade form with its
 * keyboard toolbar and the plain trade buttons.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { InstrumentKeyboardToolbarView } from '#/features/instrument-screen/components/InstrumentKeyboardToolbarView';
import { InstrumentTradeButtonsComponent } from '#/features/instrument-screen/components/InstrumentTradeButtonsComponent';
import { useInstrumentScreenViewModel } from '#/features/instrument-screen/hooks/useInstrumentScreenViewModel';
import type { InstrumentScreenViewModelParams } from '#/features/instrument-screen/view-models/InstrumentScreenViewModel';
import { MarketOpenStateView } from '#/features/instruments/components/symbol-header/MarketOpenStateView';
import { QuickTradeComponent } from '#/features/quick-trade/components/block/QuickTradeComponent';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { articleTestIds } from './articleTestIds';

/** Trades the instrument from whose screen the article was opened. It says which one that is: the article may not. */
export const NewsArticleQuickTradeComponent = observer((params: InstrumentScreenViewModelParams) => {
  const styles = useStyles();
  const { marketDataStore } = useStores();
  const model = useInstrumentScreenViewModel(params);
  // Without a symbol the whole block goes, border and padding included. The check has to stay
  // below the hooks, which React needs in the same order at every render.
  if (!model.symbol) return null;
  return (
    <View testID={articleTestIds.quickTrade} style={styles.block}>
      <View style={styles.name}>
        <MarketOpenStateView marketStatus={marketDataStore.getMarketStatus(model.symbolName)} />
        <TextView preset="Label/SM">{model.symbolName}</TextView>
      </View>
      {model.isOneClickTradingEnabled ? (
        <>
          <QuickTradeComponent model={model} />
          <InstrumentKeyboardToolbarView />
        </>
      ) : (
        <View style={styles.buttons}>
          <InstrumentTradeButtonsComponent model={model} />
        </View>
      )}
    </View>
  );
});

/**
 * The bottom takes the larger of two values, not their sum: with spacing[16] at 16, an inset of 34
 * gives 34 and an inset of 0 gives 16. The block has no sideways padding of its own. The name and
 * the buttons bring theirs, which leaves the full width to QuickTradeComponent.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke }, safePaddings }) => ({
  block: {
    gap: spacing[8],
    paddingTop: spacing[8],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
    borderTopWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    backgroundColor: colors.surface.primary,
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: spacing[4], paddingHorizontal: spacing[16] },
  buttons: { paddingHorizontal: spacing[16] },
}));
