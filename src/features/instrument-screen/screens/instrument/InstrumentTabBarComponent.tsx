import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { InstrumentGate } from './InstrumentGate';
import { instrumentScreenTestIds } from './instrumentScreenTestIds';
import { OverviewTabScreen } from './overview/OverviewTabScreen';
import { useInstrumentTabBarViewModel } from './useInstrumentTabBarViewModel';

/** The tabs, and under them the chosen one. The others do not exist meanwhile. */
export const InstrumentTabBarComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const { onTabValueChange, selectedTabType, tabOptions } = useInstrumentTabBarViewModel();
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
      </InstrumentGate>
    </View>
  );
});

const styles = StyleSheet.create({ rest: { flex: 1 }, tabs: { paddingHorizontal: spacing[8] } });
