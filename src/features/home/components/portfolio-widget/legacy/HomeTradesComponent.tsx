/*
 * Draws the account's positions and orders under two tabs, or nothing while the portfolio is not
 * visible. The outer component gets the view model and decides on visibility; the inner one draws
 * the header and the selected list. What differs between the tabs is gathered in one lookup, so
 * the markup is written once for both. A press on a tab goes to the view model, whose
 * selectedTradeTab then picks the other entry.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { StaleFiguresView } from '#/features/portfolio/components/list-states/StaleFiguresView';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { EmptyViewSmall } from '#/legacy-ui/components/screens/EmptyViewSmall';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { Rising } from '#/platform/animation/Rising';
import { isRTL } from '#/platform/language/layoutDirection';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import type { HomeTradesViewModel } from '../../../view-models/HomeTradesViewModel';
import { homeTradesTestIds as testIds } from './homeTradesTestIds';
import { OrderListView } from './OrderListView';
import { PositionListView } from './PositionListView';
import { TradesTabView } from './TradesTabView';
import { useHomeTradesViewModel } from './useHomeTradesViewModel';

/**
 * Shared by the resizing and the fading, so that the height and the content change over the same
 * time.
 */
const TRANSITION_MS = 300;

/**
 * Points in the direction of reading. It is chosen once, when the module loads, and not again on
 * later renders.
 */
const NextIcon = createLegacyIcon(isRTL ? 'ArrowLeft' : 'ArrowRight');
const { EmptyTradeErrorDark, EmptyTradeErrorLight } = illustrationRegistry;

/** What the selected tab shows. */
const useTab = ({ portfolio, selectedTradeTab }: HomeTradesViewModel) => {
  // Both entries are built on every call and one is picked at the end, so hasPositions and
  // hasOrders are both read whichever tab is selected, and the calling observer follows both.
  // Every value of selectedTradeTab needs an entry here, since the caller destructures the result
  // at once.
  const { homeScreen, portfolioScreen } = useStrings();
  return {
    Positions: {
      hasTrades: portfolio.hasPositions,
      ListView: PositionListView,
      linkText: homeScreen.homeTrades.buttons.positions,
      emptyTitle: portfolioScreen.positions.emptyPositionsView.title,
      emptyTestID: testIds.emptyPositions,
    },
    Orders: {
      hasTrades: portfolio.hasOrders,
      ListView: OrderListView,
      linkText: homeScreen.homeTrades.buttons.orders,
      emptyTitle: portfolioScreen.orders.emptyOrdersView.title,
      emptyTestID: testIds.emptyOrders,
    },
  }[selectedTradeTab];
};

/**
 * Kept apart from the component below so that its hooks and reads run only while the portfolio is
 * visible.
 */
const TradesView = observer(({ model }: { model: HomeTradesViewModel }) => {
  const { portfolio, selectedTradeTab } = model;
  // hasTrades speaks for the selected tab alone: with positions but no orders, the Orders tab
  // loses its link button and stale notice and shows the empty view. ListView needs its capital
  // letter, as JSX takes a lower-case tag for a built-in element.
  const { hasTrades, ListView, linkText, emptyTitle, emptyTestID } = useTab(model);
  const { dark } = useUIKitTheme();
  return (
    <ResizingView duration={TRANSITION_MS} style={styles.block}>
      <View style={styles.header}>
        <TradesTabView
          selectedTab={selectedTradeTab}
          positionCount={portfolio.positionCount}
          orderCount={portfolio.orderCount}
          onTabPress={model.onPressTab}
        />
        {hasTrades && (
          <BaseButton
            testID={testIds.goTo}
            buttonType="Secondary"
            buttonSize="Small"
            RightIcon={NextIcon}
            text={linkText}
            allowFontScaling={false}
            onPress={model.onTradeNavigation}
          />
        )}
      </View>
      {hasTrades && portfolio.isStale && <StaleFiguresView />}
      <Fading name={selectedTradeTab} duration={TRANSITION_MS} style={styles.list}>
        {hasTrades ? (
          <ListView model={model} />
        ) : (
          <EmptyViewSmall
            testID={emptyTestID}
            Image={dark ? EmptyTradeErrorDark : EmptyTradeErrorLight}
            title={emptyTitle}
          />
        )}
      </Fading>
    </ResizingView>
  );
});

/** The older list of the account's trades, there while the account has any. */
export const HomeTradesComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  // Must stay above the early return, because React needs the same hooks in the same order on each
  // render. The model is therefore kept while nothing is shown.
  const model = useHomeTradesViewModel();
  // Rising is unmounted by this and mounted afresh when the portfolio becomes visible again.
  if (!model.portfolio.isVisible) return null;
  return (
    <View style={style}>
      <Rising testID={testIds.container}>
        <TradesView model={model} />
      </Rising>
    </View>
  );
});

const styles = StyleSheet.create({
  block: { gap: spacing[16] },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[8],
  },
  list: {},
});
