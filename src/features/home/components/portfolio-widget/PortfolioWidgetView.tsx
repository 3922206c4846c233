/*
 * Draws the portfolio card from its view model: a title present in every state, and below it a
 * body chosen by contentState. 'loading' and 'empty' each have a view of their own, while
 * 'success' and 'error' share the tabs and differ in what follows them. On success the selected
 * tab decides which groups and which hasMore flag reach the list. Presses go back to the view
 * model, which changes the state that is drawn next.
 */
import { observer } from 'mobx-react-lite';
import { PortfolioTabsView } from '#/features/portfolio/components/header/PortfolioTabsView';
import { StaleFiguresView } from '#/features/portfolio/components/list-states/StaleFiguresView';
import { useStrings } from '#/localisation/useStrings';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { LAYOUT_TRANSITION_DURATION_MS } from '#/ui-kit/components/banners/layoutTransitions';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { PortfolioWidgetViewModel } from '../../view-models/PortfolioWidgetViewModel';
import { WidgetTitleView } from '../widget/WidgetTitleView';
import { PortfolioOrdersListView } from './PortfolioOrdersListView';
import { PortfolioPositionsListView } from './PortfolioPositionsListView';
import { PortfolioWidgetEmptyView } from './PortfolioWidgetEmptyView';
import { PortfolioWidgetErrorView } from './PortfolioWidgetErrorView';
import { PortfolioWidgetSkeletonView } from './PortfolioWidgetSkeletonView';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

type Props = { vm: PortfolioWidgetViewModel };

/**
 * An observer of its own, so the two counts are followed here and not by the whole widget. With 3
 * positions and no orders the labels are "3" and "0"; after an error both are undefined.
 */
const PortfolioSwitchSliderComponent = observer(({ vm }: Props) => {
  // A number that nobody knows is not 0.
  const toLabel = (count: number) => (vm.contentState === 'error' ? undefined : String(count));
  return (
    <PortfolioTabsView
      selectedTab={vm.selectedTab}
      positionCount={toLabel(vm.portfolio.positionsCount)}
      orderCount={toLabel(vm.portfolio.ordersCount)}
      onTabPress={vm.onTabChange}
    />
  );
});

/** Its header leads to the portfolio, whatever stands below it. */
export const PortfolioWidgetView = observer(({ vm }: Props) => {
  const styles = useStyles();
  // Both are read while this observer renders, so a change of state or tab draws ResizingView
  // again together with its new children.
  const { contentState, selectedTab } = vm;
  // Guards the stale notice and the lists. The tabs also stand in the error state, so they are
  // tested apart from it.
  const hasTrades = contentState === 'success';
  return (
    <>
      <WidgetTitleView
        testID={portfolioWidgetTestIds.header}
        title={useStrings().portfolioScreen.name}
        onPress={() => vm.onTitlePress()}
      />
      {/* It sees its content change only when it is drawn again, so the rows are read here. */}
      <ResizingView duration={LAYOUT_TRANSITION_DURATION_MS} style={styles.content}>
        {contentState === 'loading' && <PortfolioWidgetSkeletonView />}
        {contentState === 'empty' && <PortfolioWidgetEmptyView onExplorePress={vm.onExplorePress} />}
        {(hasTrades || contentState === 'error') && <PortfolioSwitchSliderComponent vm={vm} />}
        {contentState === 'error' && <PortfolioWidgetErrorView />}
        {hasTrades && vm.portfolio.isStale && <StaleFiguresView />}
        {hasTrades && (
          <Fading name={selectedTab} duration={LAYOUT_TRANSITION_DURATION_MS} style={styles.list}>
            {selectedTab === 'Positions' ? (
              <PortfolioPositionsListView
                vm={vm}
                groups={vm.visiblePositions}
                hasMore={vm.hasMorePositions}
              />
            ) : (
              <PortfolioOrdersListView vm={vm} groups={vm.visibleOrders} hasMore={vm.hasMoreOrders} />
            )}
          </Fading>
        )}
      </ResizingView>
    </>
  );
});

/**
 * Each negative margin is undone by a padding of the same size, so the children stay where they
 * were while the edge that clips them moves outwards. Change a margin and its padding together, or
 * the content shifts against the title.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // As wide as the card, which it must not leave while it grows: touch areas and rings of focus lie in its padding.
  content: {
    gap: spacing[12],
    marginHorizontal: -spacing[16],
    marginVertical: -spacing[4],
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[4],
    overflow: 'hidden',
  },
  list: { paddingTop: spacing[4] },
}));
