import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { getPortfolioItemId } from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioConsolidatedItemView } from './PortfolioConsolidatedItemView';

/** The trades of one instrument, on a screen that does the scrolling. */
export const InstrumentPortfolioItemListView = observer(({ model }: { model: TradesViewModel }) => (
  <View>
    {model.selectedList.map((item, index, list) => (
      <PortfolioConsolidatedItemView
        key={getPortfolioItemId(item)}
        item={item}
        model={model}
        displayType="full"
        isCompact
        isLastItem={index === list.length - 1}
      />
    ))}
  </View>
));
