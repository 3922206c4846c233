/*
 * Shows the tabs of the quick switch as chips and reports presses to the view model.
 */
import { observer } from 'mobx-react-lite';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import type { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';

/**
 * A tab's place serves as its id: the second gets "1", is matched against the selected index as
 * text, and a press turns it back into the number 1.
 */
export const InstrumentSwitchTabsComponent = observer(
  ({ vm }: { vm: InstrumentExpandableHeaderViewModel }) => (
    <ScrollableChipsView
      testID={instrumentScreenTestIds.header.expanded.tabs}
      data={vm.tabs.map((name, index) => ({ id: String(index), name }))}
      selectedItem={String(vm.selectedTabIndex)}
      onPress={(id) => vm.onTabPressed(Number(id))}
    />
  ),
);
