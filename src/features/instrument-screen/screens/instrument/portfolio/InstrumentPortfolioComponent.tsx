/*
 * Shows the user's positions and orders in one instrument as a card with a title, two tabs and the
 * list of the chosen tab. The view model is made from that of the instrument screen, and its
 * tradesViewModel holds the chosen tab and the rows. A press on a tab goes to tradesViewModel,
 * whose new selection comes back through the observer and decides between the list and the empty
 * view. The gate encloses the part below the tabs, so the title and the tabs stay outside what it
 * may block.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { PortfolioScreenGate } from '#/features/portfolio/components/gate/PortfolioScreenGate';
import { StaleFiguresView } from '#/features/portfolio/components/list-states/StaleFiguresView';
import { TradesListEmptyView } from '#/features/portfolio/components/list-states/TradesListEmptyView';
import { InstrumentPortfolioCloseAllButtonView } from '#/features/portfolio/components/rows/InstrumentPortfolioCloseAllButtonView';
import { InstrumentPortfolioItemListView } from '#/features/portfolio/components/rows/InstrumentPortfolioItemListView';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import { InstrumentPortfolioTabsView } from './InstrumentPortfolioTabsView';
import { instrumentPortfolioTestIds as testIds } from './instrumentPortfolioTestIds';
import { useInstrumentPortfolioViewModel } from './useInstrumentPortfolioViewModel';

/**
 * Shared by the card's change of height and the fade inside it, so that both take equally long.
 */
const TRANSITION_MS = 200;
const SKELETON_ROWS = 4;

/** The user's trades in the instrument on screen. The sheet that confirms their end is the overview's. */
export const InstrumentPortfolioComponent = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  const styles = useStyles();
  const strings = useStrings();
  const viewModel = useInstrumentPortfolioViewModel(model);
  const { tradesViewModel } = viewModel;
  // Follows the chosen tab, not the whole portfolio. With three positions and no orders, the
  // Orders tab makes it false: the button to view all and the stale notice go, and the empty view
  // fades in, while the counts on the tabs still tell of the positions.
  const hasRows = tradesViewModel.selectedList.length > 0;
  // The name given to Fading tells the two contents apart, so it changes with hasRows and not with
  // each new row. The button that closes all lies beside the fade, not in it, and takes the outer
  // view model.
  return (
    <View testID={testIds.container}>
      <ResizingView duration={TRANSITION_MS} style={styles.card}>
        <View style={styles.titleRow}>
          <TextView accessibilityRole="header" preset="Label/MD" style={styles.title}>
            {strings.instrumentScreen.portfolio.title}
          </TextView>
          {hasRows && (
            <BaseButton
              testID={testIds.viewAll}
              buttonType="Secondary"
              buttonSize="Small"
              text={strings.common.buttons.viewAll}
              onPress={viewModel.showAllClick}
            />
          )}
        </View>
        <InstrumentPortfolioTabsView
          selectedTab={tradesViewModel.selectedTradeTab}
          positionCount={viewModel.positionsCount}
          orderCount={viewModel.ordersCount}
          onTabPress={tradesViewModel.onTabPress}
        />
        <PortfolioScreenGate model={tradesViewModel} blockedStateStyle={styles.blocked}>
          {hasRows && tradesViewModel.portfolio.isStale && <StaleFiguresView />}
          <View>
            <Fading name={hasRows ? 'list' : 'empty'} duration={TRANSITION_MS} style={styles.content}>
              {hasRows ? (
                <InstrumentPortfolioItemListView model={tradesViewModel} />
              ) : (
                <TradesListEmptyView
                  model={tradesViewModel}
                  testId={testIds.emptyView}
                  skeletonCount={SKELETON_ROWS}
                  emptyTradeViewStyles={{ imageStyle: styles.emptyImage }}
                />
              )}
            </Fading>
            <InstrumentPortfolioCloseAllButtonView model={viewModel} />
          </View>
        </PortfolioScreenGate>
      </ResizingView>
    </View>
  );
});

/**
 * The card's margin and padding are repeated as a plain number in InstrumentPortfolioTabsView: 16
 * and 16 on both sides make its SIDE_ROOM of 64. Change them together. The hidden overflow clips
 * the rows at the border while the card changes its height.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    gap: spacing[16],
    marginHorizontal: spacing[16],
    marginBottom: spacing[16],
    padding: spacing[16],
    borderRadius: radius.md,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    overflow: 'hidden',
  },
  titleRow: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  title: { flex: 1 },
  blocked: { justifyContent: 'flex-start', padding: spacing[8] },
  content: { flexGrow: 0 },
  emptyImage: { width: 96, height: 96 },
}));
