import { PortalHost } from '@gorhom/portal';
import { observer } from 'mobx-react-lite';
import { type ReactElement, type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { StaleMetricsComponent } from '#/features/account-summary/components/StaleMetricsComponent';
import { TradeShieldView } from '#/features/order-entry/components/buttons/TradeShieldView';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { Stretching } from '#/platform/animation/Stretching';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { KEYBOARD_TOOLBAR_HEIGHT } from '#/ui-kit/components/inputs/KeyboardToolbarView';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { type ManageTradeAppBarModel, ManageTradeAppBarView } from './ManageTradeAppBarView';
import { ManageTradeToolbarComponent } from './ManageTradeToolbarComponent';
import { manageTradeTestIds } from './manageTradeTestIds';
import { useChartHeight } from './useChartHeight';

/** What the sections need to bring themselves into sight. */
export type TabArea = {
  scrollRef: RefObject<ScrollViewInstance | null>;
  containerHeight: number | undefined;
};

type ManageTradeLayoutProps = {
  testID: string;
  model: ManageTradeAppBarModel & {
    readonly stopLoss: SLTPViewModel | undefined;
    readonly takeProfit: SLTPViewModel | undefined;
  };
  chart: ReactElement;
  /** What the trade is. An expanded chart leaves it room above the buttons. */
  details: ReactElement;
  renderTabs: (area: TabArea) => ReactElement;
  /** The buttons, always in reach, in a `ButtonBarView`. */
  footer: ReactElement;
};

const TOOLBAR_HOST = 'ManageTradeKeyboardToolbarHost';
const CHART_MOTION_MS = 220;
/** For the toolbar, a button and a field with its message. */
const LEAST_ROOM = 200;

/** The frame of both screens that manage a trade: its chart above its tabs, and the buttons below them. */
export const ManageTradeLayout = observer(
  ({ testID, model, chart, details, renderTabs, footer }: ManageTradeLayoutProps) => {
    const styles = useStyles();
    const { isChartExpanded, isChartVisible } = model.manageTradeChartViewModel;
    const scrollRef = useRef<ScrollViewInstance>(null);
    const [containerHeight, setContainerHeight] = useState<number>();
    const bringFieldIntoSight = useFocusedFieldInSight(scrollRef);
    const { height, body, onScreenLayout, onBodyLayout, onFooterLayout } = useChartHeight({
      isVisible: isChartVisible,
      isExpanded: isChartExpanded,
    });
    // A hidden chart keeps its size, and goes on as it was when it comes back.
    const [fullHeight, setFullHeight] = useState(height);
    if (height > 0 && height !== fullHeight) setFullHeight(height);
    // Whoever asks for the chart wants to see it, however far the tabs are scrolled.
    useEffect(() => {
      if (isChartVisible) scrollRef.current?.scrollTo({ y: 0 });
    }, [isChartVisible]);
    // The bin of an expanded chart leads to a field, which has its place only now.
    useEffect(() => {
      const timer = isChartExpanded ? undefined : setTimeout(bringFieldIntoSight, CHART_MOTION_MS);
      return () => clearTimeout(timer);
    }, [isChartExpanded, bringFieldIntoSight]);
    // With a keyboard, a small phone has hardly room for a field.
    const isCramped = useKeyboardHeight() > 0 && body < LEAST_ROOM;
    return (
      <View testID={testID} onLayout={onScreenLayout} style={styles.screen}>
        <KeyboardAvoider>
          <View style={styles.top}>
            <ManageTradeAppBarView model={model} />
          </View>
          <View onLayout={onBodyLayout} style={styles.area}>
            <ScrollView
              ref={scrollRef}
              scrollEnabled={!isChartExpanded}
              keyboardShouldPersistTaps="handled"
              onLayout={whenLaidOut((layout) => {
                setContainerHeight(layout.height);
                bringFieldIntoSight();
              })}
              style={styles.area}
            >
              <Stretching height={height} duration={CHART_MOTION_MS}>
                <View
                  testID={manageTradeTestIds.chart}
                  aria-hidden={!isChartVisible}
                  {...({ inert: !isChartVisible } as object)}
                  style={{ height: fullHeight }}
                >
                  {chart}
                </View>
              </Stretching>
              <View>
                {!isChartExpanded && details}
                {/* Covered, it keeps what it shows and takes no part. */}
                <View
                  onFocus={bringFieldIntoSight}
                  style={isChartExpanded ? styles.covered : styles.tabs}
                  aria-hidden={isChartExpanded}
                >
                  {renderTabs({ scrollRef, containerHeight: isChartExpanded ? undefined : containerHeight })}
                </View>
              </View>
            </ScrollView>
            <View onLayout={onFooterLayout}>
              {isChartExpanded && <View style={styles.details}>{details}</View>}
              <StaleMetricsComponent style={styles.stale} />
              {isCramped ? <View style={styles.underToolbar} /> : footer}
              {/* The keyboard lifts the buttons, maybe to where a finger is about to tap a field once more. */}
              <TradeShieldView key={containerHeight} />
            </View>
          </View>
        </KeyboardAvoider>
        <ManageTradeToolbarComponent model={model} hostName={TOOLBAR_HOST} />
        <PortalHost name={TOOLBAR_HOST} />
        {/* The second half of a double tap on the row that led here would press whatever lies below it now. */}
        <TouchShieldView />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  top: { paddingTop: safePaddings.paddingTop },
  area: { flex: 1 },
  tabs: { paddingBottom: safePaddings.paddingBottom + spacing[16] },
  covered: { display: 'none' },
  details: { paddingBottom: spacing[16] },
  stale: { paddingHorizontal: spacing[16], paddingTop: spacing[8] },
  underToolbar: { height: KEYBOARD_TOOLBAR_HEIGHT },
}));
