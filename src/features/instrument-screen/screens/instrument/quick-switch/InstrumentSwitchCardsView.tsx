import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useStores } from '#/root/useStores';
import type { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';
import type { InstrumentStackParams } from '../InstrumentScreenParams';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';
import { SwitchCardListComponent } from './SwitchCardListComponent';

const testIds = instrumentScreenTestIds.header.expanded;

/** The cards of both tabs. The hidden ones stay, and with them the place to which they were scrolled. */
export const InstrumentSwitchCardsView = observer(({ vm }: { vm: InstrumentExpandableHeaderViewModel }) => {
  const { emptyStates } = useStores().localeStore.strings.instrumentScreen.topBar;
  const navigation = useNavigation<NavigationProp<InstrumentStackParams, 'InstrumentTabs'>>();
  const switchTo = (symbol: ProtoOrvoSymbol) => {
    vm.onSymbolPressed(symbol);
    // What analytics know of the way to the first instrument does not hold for this one.
    navigation.setParams({ screen: 'InstrumentScreen', params: { symbolId: symbol.name } });
  };
  return (
    <>
      <SwitchCardListComponent
        testID={testIds.recentlyViewed}
        vm={vm}
        symbols={vm.recentlyViewedSymbols}
        emptyText={emptyStates.watchlist}
        isHidden={vm.selectedTabIndex !== 0}
        onItemPressed={switchTo}
      />
      <SwitchCardListComponent
        testID={testIds.positions}
        vm={vm}
        symbols={vm.positionSymbols}
        emptyText={emptyStates.positions}
        isHidden={vm.selectedTabIndex !== 1}
        onItemPressed={switchTo}
      />
    </>
  );
});
