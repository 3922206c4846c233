/*
 * Draws the rows of the selected tab into a plain View, a portion at a time. The tab serves as the
 * key of TabList, so a change of tab mounts a new one and usePortions starts over instead of
 * keeping the count reached before.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { usePortions } from '#/ui-kit/components/lists/usePortions';
import { getPortfolioItemId } from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioConsolidatedItemView } from './PortfolioConsolidatedItemView';

type ListProps = { model: TradesViewModel };

const TabList = observer(({ model }: ListProps) => {
  const { selectedList } = model;
  const count = usePortions(selectedList.length);
  // The last row is found by the length of the whole list, not of the portion: with 20 of 45 rows
  // drawn, index 19 is not 44, so none is marked as last yet.
  return (
    <View>
      {selectedList.slice(0, count).map((item, index) => (
        <PortfolioConsolidatedItemView
          key={getPortfolioItemId(item)}
          item={item}
          model={model}
          displayType="full"
          isCompact
          isLastItem={index === selectedList.length - 1}
        />
      ))}
    </View>
  );
});

/** The trades of one instrument, on a screen that does the scrolling. Each tab is drawn in portions of its own. */
export const InstrumentPortfolioItemListView = observer(({ model }: ListProps) => (
  <TabList key={model.selectedTradeTab} model={model} />
));
