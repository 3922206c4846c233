/*
 * Turns the selected tab and two ready-made count texts into the tabs of a TabList. It keeps no
 * state: a press only reports the tab, and the caller has to pass it back as selected.
 */
import { TabList } from '#/features/accounts/components/TabList';
import { headerTestIds } from '#/features/portfolio/components/header/headerTestIds';
import type { TradesTab } from '#/features/portfolio/logic/TradesTab';
import { useStrings } from '#/localisation/useStrings';

type TradesTabViewProps = {
  selectedTab: TradesTab;
  /** Texts such as "(7)"; empty for none. */
  positionCount: string;
  orderCount: string;
  onTabPress: (tab: TradesTab) => void;
};

export const TradesTabView = ({ selectedTab, positionCount, orderCount, onTabPress }: TradesTabViewProps) => {
  const { orders, positions } = useStrings().instrumentScreen.manageTrades;
  // A count of "(7)" is put after the name with a space; an empty one leaves the bare name,
  // without a trailing space.
  const toTab = (id: string, tab: TradesTab, name: string, count: string) => ({
    id,
    label: count ? `${name} ${count}` : name,
    selected: tab === selectedTab,
    onPress: () => onTabPress(tab),
  });
  return (
    <TabList
      tabs={[
        toTab(headerTestIds.tabs.position, 'Positions', positions, positionCount),
        toTab(headerTestIds.tabs.order, 'Orders', orders, orderCount),
      ]}
    />
  );
};
