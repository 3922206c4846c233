import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useScreens } from '#/navigation/screens';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { Appearing } from '#/platform/animation/Appearing';
import { loadLater } from '#/platform/loading/loadLater';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartComponent } from '../../../components/ChartComponent';
import { InstrumentCloseSheet } from '../../../components/InstrumentCloseSheet';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';

/** In a browser the chart may share its thread with the app. What lies under it waits for it, at most so long. */
const CHART_HEAD_START_MS = 500;

// Its slider brings the animation and gesture libraries, for which the chart should not wait.
const InstrumentPortfolioComponent = loadLater(
  async () => (await import('../portfolio/InstrumentPortfolioComponent')).InstrumentPortfolioComponent,
);

/** The chart, and under it the user's trades in the instrument. */
export const OverviewTabScreen = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const { ChartFullScreen } = useScreens();
  // There the bar of the tabs keeps it clear of the phone's lower edge.
  const isInTab = !!useNavigation().getParent('MainTabStack' as never);
  useScreenViewTracking({
    screenId: 'Instrument - Charts',
    tabName: 'Charts',
    opts: { triggerFromBackground: true },
  });
  const [isChartAhead, setIsChartAhead] = useState(true);
  const showTheRest = useCallback(() => setIsChartAhead(false), []);
  useEffect(() => {
    const timer = setTimeout(showTheRest, CHART_HEAD_START_MS);
    return () => clearTimeout(timer);
  }, [showTheRest]);
  const { symbol } = model;
  if (!symbol) return null;
  return (
    <>
      <ScrollView
        {...keyboardScrolling}
        testID={instrumentScreenTestIds.overview}
        contentContainerStyle={!isInTab && styles.clearOfEdge}
      >
        <ChartComponent
          parentName="instrument"
          symbolName={symbol.name}
          isExpanded={false}
          onLoadEnd={showTheRest}
          onExpandTogglePress={ChartFullScreen && model.onChartExpandTogglePress}
        />
        <View style={styles.gap} />
        <Appearing isShown={!isChartAhead}>
          <InstrumentPortfolioComponent model={model} />
        </Appearing>
      </ScrollView>
      <InstrumentCloseSheet model={model} />
    </>
  );
});

const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  gap: { height: spacing[24] },
  clearOfEdge: { paddingBottom: safePaddings.paddingBottom },
}));
