/*
 * Lays out the tabs and, below them, the row with the sort button and the view switch, each part
 * with its own skeleton. Both parts follow the model's sortingControlsState, but the tabs stay in
 * every settled state while the row also needs rows to act on. What the sort button says comes
 * from the sorting view model; the selected view and its handler come from the trades model.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Appearing } from '#/platform/animation/Appearing';
import { LAYOUT_TRANSITION_DURATION_MS } from '#/ui-kit/components/banners/layoutTransitions';
import { ContentStateView } from '#/ui-kit/components/layout/ContentStateView';
import { spacing } from '#/ui-kit/tokens/layout';
import { usePortfolioSortingViewModel } from '../../hooks/usePortfolioSortingViewModel';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { headerTestIds } from './headerTestIds';
import { PortfolioSortingControlsSkeletonView } from './PortfolioSortingControlsSkeletonView';
import { PortfolioTabsComponent } from './PortfolioTabsComponent';
import { PortfolioTabsSkeletonView } from './PortfolioTabsSkeletonView';
import { SortingButtonView } from './SortingButtonView';
import { TradesIconTabView } from './TradesIconTabView';

/**
 * In these states the real children are used instead of a separate empty or error content. The
 * tabs thus stay usable with an empty list, so the user can still change to the other one.
 */
const ALWAYS = ['empty', 'error'] as const;

/** The tabs, and under them the sort button and the choice of the view while there are rows. */
export const PortfolioSortingHeaderComponent = observer(({ model }: { model: TradesViewModel }) => {
  // Separate from the trades model: it supplies the labels, the icon and the press handler of the
  // sort button.
  const sorting = usePortfolioSortingViewModel();
  // Read once and given to both ContentStateViews, so the two skeletons come and go together. For
  // "empty" and "error" the row's children are used too, but isShown is then false: the row is
  // hidden by Appearing, which can animate its leaving, rather than by dropping it from the tree.
  const state = model.sortingControlsState;
  return (
    <View>
      <ContentStateView state={state} loadingContent={<PortfolioTabsSkeletonView />} useChildrenFor={ALWAYS}>
        <PortfolioTabsComponent model={model} />
      </ContentStateView>
      <ContentStateView
        state={state}
        loadingContent={
          <View style={styles.below}>
            <PortfolioSortingControlsSkeletonView />
          </View>
        }
        useChildrenFor={ALWAYS}
      >
        <Appearing
          isShown={state === 'success' && !model.shouldHideControls}
          comesFromAbove
          leavesUpward
          duration={LAYOUT_TRANSITION_DURATION_MS}
          testID={headerTestIds.sorting.container}
          style={[styles.below, styles.controls]}
        >
          <SortingButtonView
            testID={headerTestIds.sorting.button}
            fieldLabel={sorting.buttonFieldLabel}
            directionLabel={sorting.buttonDirectionLabel}
            icon={sorting.selectedIconName}
            onPress={sorting.onSortButtonPress}
          />
          <TradesIconTabView selectedTab={model.selectedIconTab} onTabPress={model.onIconTabPress} />
        </Appearing>
      </ContentStateView>
    </View>
  );
});

/**
 * The skeleton and the real row share "below", so the gap under the tabs is the same before and
 * after loading.
 */
const styles = StyleSheet.create({
  below: { paddingTop: spacing[12] },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[12] },
});
