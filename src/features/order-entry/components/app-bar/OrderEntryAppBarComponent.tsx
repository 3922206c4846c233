/*
 * Draws the bar on top of the order entry screen: a close button and the instrument's header at
 * the start, and whatever the caller passes at the end. The view model is built from the stores
 * and the symbol, supplies the market figures and handles the closing.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SymbolHeaderView } from '#/features/instruments/components/symbol-header/SymbolHeaderView';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { useKit } from '#/ui-kit/KitProvider';
import { spacing } from '#/ui-kit/tokens/layout';
import { OrderEntryAppBarViewModel } from './OrderEntryAppBarViewModel';
import { orderEntryAppBarTestIds as testIds } from './orderEntryAppBarTestIds';

type OrderEntryAppBarComponentProps = {
  params: { symbol: string };
  /** Stands at the end of the bar. */
  rightComponent?: ReactNode;
};

/** The way out, and the instrument that is traded. */
export const OrderEntryAppBarComponent = observer(
  ({ params: { symbol }, rightComponent }: OrderEntryAppBarComponentProps) => {
    const stores = useStores();
    // Both values that the view model is built from are listed, since it keeps the symbol it was
    // constructed with.
    const viewModel = useViewModel(() => new OrderEntryAppBarViewModel(stores, { symbol }), [stores, symbol]);
    const { texts } = useKit();
    // The market status is read during this render, while the daily change goes down as a
    // function, so that it is read where it is called and not here.
    return (
      <AppBarView
        style={styles.bar}
        leftComponent={
          <View style={styles.start}>
            <IconButtonView
              testID={testIds.backButton}
              accessibilityLabel={texts.close}
              icon="Close"
              size={24}
              strokeWidth={1.5}
              hitSlop={5}
              onPress={viewModel.onCloseOrderEntry}
            />
            <View testID={testIds.symbol} style={styles.symbol}>
              <SymbolHeaderView
                symbol={symbol}
                marketStatus={viewModel.marketStatus}
                dailyChange={() => viewModel.dailyChange}
              />
            </View>
          </View>
        }
        rightComponent={rightComponent}
      />
    );
  },
);

/**
 * React Native does not shrink views by default. Both the row and the symbol have to allow it for
 * a long header to give way to the component at the end.
 */
const styles = StyleSheet.create({
  bar: { marginBottom: spacing[16] },
  start: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  symbol: { flexShrink: 1 },
});
