/*
 * Folds the quick switch panel in and out under the control of the view model's isExpanded. Inside
 * lie the tabs and the cards, which share that view model. When the motion ends, loading is set to
 * false, and the card lists, which draw outlines while it is true, can put the real cards in their
 * place.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Unfolding } from '#/platform/animation/Unfolding';
import { spacing } from '#/ui-kit/tokens/layout';
import type { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';
import { InstrumentSwitchCardsView } from './InstrumentSwitchCardsView';
import { InstrumentSwitchTabsComponent } from './InstrumentSwitchTabsComponent';
import { HEADER_ANIMATION_DURATION, TOP_BAR_EXPANDED_HEIGHT } from './quickSwitchMeasures';

/** The panel of the quick switch. */
export const InstrumentExpandableHeaderView = observer(
  ({ vm }: { vm: InstrumentExpandableHeaderViewModel }) => (
    <Unfolding
      isOpen={vm.isExpanded}
      duration={HEADER_ANIMATION_DURATION}
      onMotionEnd={() => vm.setLoading(false)}
    >
      <View testID={instrumentScreenTestIds.header.expanded.container} style={styles.panel}>
        <InstrumentSwitchTabsComponent vm={vm} />
        <InstrumentSwitchCardsView vm={vm} />
      </View>
    </Unfolding>
  ),
);

/**
 * The height is a minimum, so larger text can make the panel grow.
 */
const styles = StyleSheet.create({
  panel: { minHeight: TOP_BAR_EXPANDED_HEIGHT, gap: spacing[16], paddingVertical: spacing[16] },
});
