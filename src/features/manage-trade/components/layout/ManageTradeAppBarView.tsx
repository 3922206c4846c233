/*
 * Fills the app bar of a trade's screen, with the back button and the instrument at the start and
 * the chart switch at the end. What it shows of the trade and what it calls come from one model.
 * The switch keeps no state: it reads isChartVisible from the chart view model and sends the press
 * back there.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SymbolHeaderView } from '#/features/instruments/components/symbol-header/SymbolHeaderView';
import type { SymbolDailyChange } from '#/features/instruments/logic/dailyChange';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { Pressable } from '#/platform/controls/Pressable';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { useStores } from '#/root/useStores';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { ManageTradeChartViewModel } from '../../view-models/ManageTradeChartViewModel';
import { ChartToggleIcon } from './ChartToggleIcon';
import { manageTradeTestIds as testIds } from './manageTradeTestIds';

export type ManageTradeAppBarModel = {
  /**
   * May be empty. The instrument's button is disabled then, so onSymbolPress is not called without
   * a name.
   */
  readonly symbolName: string;
  /**
   * Null and undefined both reach the header as null. It gets a function, so the change is read
   * where that is called and not in the render of the bar.
   */
  readonly dailyChange: SymbolDailyChange | null | undefined;
  readonly marketStatus: MarketStatus;
  readonly manageTradeChartViewModel: ManageTradeChartViewModel;
  readonly onBackPress: () => void;
  readonly onSymbolPress: () => void;
};

/** The way back, the instrument, and the switch for its chart. */
export const ManageTradeAppBarView = observer(({ model }: { model: ManageTradeAppBarModel }) => {
  const { chart } = useStores().localeStore.strings;
  // onChartIconPress is taken off its object and called on its own, so it has to work without its
  // `this`.
  const { isChartVisible, onChartIconPress } = model.manageTradeChartViewModel;
  // The label of the chart switch is the same in both states, so only the expanded state tells a
  // screen reader whether the chart is there.
  return (
    <AppBarView
      style={styles.bar}
      leftComponent={
        <View style={styles.start}>
          <BackButtonView testID={testIds.back} onPress={model.onBackPress} />
          <Pressable
            testID={testIds.symbol}
            accessibilityRole="button"
            disabled={!model.symbolName}
            hitSlop={10}
            onPress={model.onSymbolPress}
            style={({ pressed }) => [styles.symbol, pressed && styles.pressed]}
          >
            <SymbolHeaderView
              symbol={model.symbolName}
              dailyChange={() => model.dailyChange ?? null}
              marketStatus={model.marketStatus}
            />
          </Pressable>
        </View>
      }
      rightComponent={
        <Pressable
          testID={testIds.chartIcon}
          accessibilityRole="button"
          accessibilityLabel={chart.options.chart}
          accessibilityState={{ expanded: isChartVisible }}
          hitSlop={10}
          onPress={() => {
            onChartIconPress();
            // Follows every press, whether the chart is about to come or to go.
            dismissKeyboard();
          }}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <ChartToggleIcon isChartVisible={isChartVisible} />
        </Pressable>
      }
    />
  );
});

/**
 * In React Native a view does not shrink unless told to. Both start and symbol need flexShrink, or
 * a long instrument name would keep its full width.
 */
const styles = StyleSheet.create({
  bar: { marginVertical: spacing[8] },
  start: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  symbol: { flexShrink: 1 },
  pressed: { opacity: 0.7 },
});
