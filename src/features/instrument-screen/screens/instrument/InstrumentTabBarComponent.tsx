/*
 * Shows the tab strip of an instrument and mounts the screen of the selected tab beneath it, all
 * inside a gate that is handed the same model. The Overview screen is imported directly, while
 * Info and News come through dynamic imports and sit under a context that names the view for a
 * failed load. The view models of those two are built here and not in their screens, so they
 * outlive a change of tab.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { InfoTabScreenViewModel } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { UnloadedPartView } from '#/navigation/UnloadedPartView';
import { FaultViewContext, loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { NewsTabScreenViewModel } from '../../view-models/NewsTabScreenViewModel';
import { InstrumentGate } from './InstrumentGate';
import { instrumentScreenTestIds } from './instrumentScreenTestIds';
import { OverviewTabScreen } from './overview/OverviewTabScreen';
import { useInstrumentTabBarViewModel } from './useInstrumentTabBarViewModel';

/**
 * The loader has to resolve to the component itself, so the named export is picked out of the
 * module here.
 */
const InfoTabScreen = loadLater(async () => (await import('./info/InfoTabScreen')).InfoTabScreen);
const NewsTabScreen = loadLater(async () => (await import('./news/NewsTabScreen')).NewsTabScreen);

/** The tabs, and under them the chosen one. The others do not exist meanwhile. */
export const InstrumentTabBarComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const { onTabValueChange, selectedTabType, tabOptions } = useInstrumentTabBarViewModel();
  const stores = useStores();
  const { symbolName: symbol } = model;
  // Hooks may not depend on the chosen tab, so both models are asked for even while Overview is
  // showing. The lists name everything that the factories read; without the symbol in them, a
  // screen that moves to another instrument could keep the old one's model.
  const infoViewModel = useViewModel(() => new InfoTabScreenViewModel(stores, { symbol }), [stores, symbol]);
  const newsViewModel = useViewModel(() => new NewsTabScreenViewModel(stores, { symbol }), [stores, symbol]);
  return (
    <View style={styles.rest}>
      <InstrumentGate model={model}>
        <TabsView
          testID={instrumentScreenTestIds.tabs}
          options={tabOptions}
          value={selectedTabType}
          onValueChange={onTabValueChange}
          variant="underline"
          size="Medium"
          withAnimation
          style={styles.tabs}
        />
        {selectedTabType === 'Overview' && <OverviewTabScreen model={model} />}
        <FaultViewContext value={UnloadedPartView}>
          {selectedTabType === 'Info' && <InfoTabScreen model={model} viewModel={infoViewModel} />}
          {selectedTabType === 'News' && <NewsTabScreen viewModel={newsViewModel} />}
        </FaultViewContext>
      </InstrumentGate>
    </View>
  );
});

const styles = StyleSheet.create({ rest: { flex: 1 }, tabs: { paddingHorizontal: spacing[8] } });
