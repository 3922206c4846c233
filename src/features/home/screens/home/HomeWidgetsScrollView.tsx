import { Children, type ComponentRef, type ReactNode, type Ref, useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { InSightWhileFocused } from '#/features/instruments/components/InSightWhileFocused';
import { useHasFirstPrice } from '#/features/instruments/hooks/useHasFirstPrice';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { Gliding } from '#/platform/animation/Gliding';
import { useHasBeenWhole } from '#/platform/animation/useHasBeenWhole';
import { useScrollReports } from '#/platform/scrolling/useScrollReports';
import { useStores } from '#/root/useStores';
import { LAYOUT_TRANSITION_DURATION_MS } from '#/ui-kit/components/banners/layoutTransitions';
import { WidgetSection } from '#/ui-kit/components/layout/WidgetSection';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { homeScreenTestIds as testIds } from '../../components/homeScreenTestIds';

type HomeWidgetsScrollViewProps = {
  isRefreshing: boolean;
  refresh: () => Promise<void>;
  /** The widgets in their order. Those that are absent take no room. */
  children: ReactNode;
  ref?: Ref<ComponentRef<typeof ScrollView>>;
  /** Prices were subscribed before the widgets that show them. */
  hasPricesAhead?: boolean;
};

/** The account's figures. */
const FIRST_WIDGETS = 3;
/** So many widgets may be seen before anybody scrolls. The rest waits for the first price. */
const WIDGETS_IN_SIGHT = 5;

/** How many widgets there is time for. In steps, so that what the connector sends is heard in between. */
const useTimeForWidgets = (hasPricesAhead: boolean): number => {
  const { marketDataStore } = useStores();
  const hasFirstPrice = useHasFirstPrice();
  const [count, setCount] = useState(hasFirstPrice ? Number.POSITIVE_INFINITY : FIRST_WIDGETS);
  useEffect(() => {
    const controller = new AbortController();
    const { signal } = controller;
    const goOn = async () => {
      // Rows that have their prices from the beginning are drawn once.
      if (hasPricesAhead && !hasFirstPrice) await marketDataStore.awaitData(signal);
      else await new Promise((resolve) => setTimeout(resolve));
      if (!signal.aborted) setCount(hasFirstPrice ? Number.POSITIVE_INFINITY : WIDGETS_IN_SIGHT);
    };
    goOn();
    return () => controller.abort();
  }, [hasFirstPrice, hasPricesAhead, marketDataStore]);
  return count;
};

/** The widgets of a home screen, one below the other. Each knows whether it can be seen. */
export const HomeWidgetsScrollView = ({
  isRefreshing,
  refresh,
  children,
  ref,
  hasPricesAhead = false,
}: HomeWidgetsScrollViewProps) => {
  const styles = useStyles();
  const scrollReports = useScrollReports();
  const count = useTimeForWidgets(hasPricesAhead);
  const widgets = Children.toArray(children).slice(0, count);
  const isGliding = useHasBeenWhole(count === Number.POSITIVE_INFINITY);
  return (
    <InSightWhileFocused>
      <ScrollView
        ref={ref}
        testID={testIds.scrollView}
        {...keyboardScrolling}
        style={styles.scroll}
        contentContainerStyle={styles.content}
        scrollEventThrottle={100}
        onScroll={scrollReports.onScroll}
        refreshControl={<RefreshControlView refreshing={isRefreshing} onRefresh={refresh} />}
      >
        {widgets.map((widget, index) => (
          <WidgetSection
            key={(widget as { key: string }).key}
            scrollReports={scrollReports}
            startsInSight={index < WIDGETS_IN_SIGHT}
            renderBox={(box) => <Gliding {...box} duration={isGliding ? LAYOUT_TRANSITION_DURATION_MS : 0} />}
          >
            {widget}
          </WidgetSection>
        ))}
      </ScrollView>
    </InSightWhileFocused>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  scroll: { flex: 1 },
  content: { paddingVertical: spacing[8] },
}));
