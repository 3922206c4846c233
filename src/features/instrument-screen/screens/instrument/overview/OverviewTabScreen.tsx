/*
 * Draws the instrument's chart first and holds back what lies under it until the chart has loaded
 * or its head start has run out. One flag, isChartAhead, carries this: it keeps the portfolio and
 * the price alerts hidden and the crosshair tip from triggering. Quick trade hangs on its own
 * setting, and its code is loaded lazily together with that of the two others. The screen's model
 * is passed down to the parts, and one scroll ref serves the tip, the price alerts and the
 * keyboard handling.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { Appearing } from '#/platform/animation/Appearing';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartComponent } from '../../../components/ChartComponent';
import { InstrumentCloseSheet } from '../../../components/InstrumentCloseSheet';
import { InstrumentKeyboardToolbarView } from '../../../components/InstrumentKeyboardToolbarView';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';
import { useIsInTab } from '../useIsInTab';
import { loadTradingParts } from './loadTradingParts';

/** In a browser the chart may share its thread with the app. What lies under it waits for it, at most so long. */
const CHART_HEAD_START_MS = 500;

// They bring the animation and gesture libraries, for which the chart should not wait. Neither comes without the other,
// or quick trade would push its buttons under a finger that is about to tap the trades.
const QuickTradeComponent = loadLater(async () => (await loadTradingParts()).QuickTradeComponent);
/**
 * The loaders each call loadTradingParts, yet the modules are evaluated once, since the module
 * system caches a dynamic import.
 */
const InstrumentPortfolioComponent = loadLater(
  async () => (await loadTradingParts()).InstrumentPortfolioComponent,
);
const PriceAlertComponent = loadLater(async () => (await loadTradingParts()).PriceAlertComponent);

/** The chart, and under it quick trade and what the user has in the instrument: trades and price alerts. */
export const OverviewTabScreen = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const { educationViewModel, localeStore } = useStores();
  const { strings } = localeStore;
  const isInTab = useIsInTab();
  useScreenViewTracking({
    screenId: 'Instrument - Charts',
    tabName: 'Charts',
    opts: { triggerFromBackground: true },
  });
  // Goes from true to false and has no way back while the screen is mounted, so a chart that loads
  // again does not hide the trades.
  const [isChartAhead, setIsChartAhead] = useState(true);
  // The stable identity matters to the effect below: a new function in each render would clear the
  // timer and start the wait anew.
  const showTheRest = useCallback(() => setIsChartAhead(false), []);
  // Whichever comes first wins. A chart that reports its end after 200 ms shows the rest then, and
  // the timer later sets the same false to no effect; a chart that needs 900 ms is overtaken at
  // 500.
  useEffect(() => {
    const timer = setTimeout(showTheRest, CHART_HEAD_START_MS);
    // Leaving the screen early drops the pending call.
    return () => clearTimeout(timer);
  }, [showTheRest]);
  const scrollRef = useRef<ScrollViewInstance>(null);
  const bringFieldIntoSight = useFocusedFieldInSight(scrollRef);
  const { symbol } = model;
  // The check stands below the hooks because React needs them called in the same order in each
  // render, with or without a symbol.
  if (!symbol) return null;
  // The close sheet and the keyboard toolbar are siblings of the scroll view, so they do not
  // scroll away with its content.
  return (
    <>
      <ScrollView
        {...keyboardScrolling}
        ref={scrollRef}
        testID={instrumentScreenTestIds.overview}
        keyboardShouldPersistTaps="handled"
        onLayout={bringFieldIntoSight}
        // The bar with the buttons keeps what is above it clear of the edge.
        contentContainerStyle={!isInTab && model.isQuickTradeEnabled && styles.clearOfEdge}
      >
        <RegisterEducationComponent
          state={EducationStates.CROSSHAIR_TOOLTIP}
          tooltip={{
            strings: strings.chart.educationTooltip.crosshair,
            tongueSide: 'top',
            tooltipAlignment: 'center',
            testId: instrumentScreenTestIds.crosshairTip,
          }}
          shouldTrigger={!isChartAhead && !educationViewModel.shouldSkipCrosshairTooltipEducation}
          onReadyToShow={educationViewModel.onShowCrosshairTooltipEntryPoint}
          scrollRef={scrollRef}
        >
          <ChartComponent
            parentName="instrument"
            symbolName={symbol.name}
            isExpanded={false}
            onLoadEnd={showTheRest}
            onExpandTogglePress={model.onChartExpandTogglePress}
            onQuickOrderPress={model.onCreateOrderPress}
          />
        </RegisterEducationComponent>
        <View style={styles.gap} />
        {model.isQuickTradeEnabled && (
          <View style={styles.quickTrade}>
            <QuickTradeComponent model={model} />
          </View>
        )}
        <Appearing isShown={!isChartAhead}>
          <InstrumentPortfolioComponent model={model} />
          {model.isVisiblePriceAlert && (
            <PriceAlertComponent
              symbol={symbol.name}
              scrollRef={scrollRef}
              isMoving={model.tradesViewModel.portfolio.isLoading}
            />
          )}
        </Appearing>
      </ScrollView>
      <InstrumentCloseSheet model={model} />
      <InstrumentKeyboardToolbarView />
    </>
  );
});

/**
 * clearOfEdge is applied outside a tab and with quick trade enabled; in the other cases the
 * content gets no bottom inset from here.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  gap: { height: spacing[24] },
  quickTrade: { paddingBottom: spacing[24] },
  clearOfEdge: { paddingBottom: safePaddings.paddingBottom },
}));
