import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useStores } from '#/root/useStores';
import { InstrumentCardView } from '#/ui-kit/components/instrument-cards/InstrumentCardView';
import { calculateSymbolChange } from '../logic/dailyChange';
import { switchCardTestIds } from './switchCardTestIds';

const NO_PRICE = '-';

type InstrumentSwitchSymbolCardProps<Item> = {
  symbol: Item;
  onItemPressed: (symbol: Item) => void;
  /** The card's place, which tells its test ids from those of its neighbours. */
  index: number;
  containerStyle?: StyleProp<ViewStyle>;
};

/** One instrument with its live price. It alone draws again when that price changes. */
export const InstrumentSwitchSymbolCard = observer(
  <Item extends Pick<ProtoOrvoSymbol, 'name' | 'digits'>>({
    symbol,
    onItemPressed,
    index,
    containerStyle,
  }: InstrumentSwitchSymbolCardProps<Item>) => {
    const { marketDataStore, numericFormatterStore, symbolListStore } = useStores();
    const { formatNumber } = numericFormatterStore;
    const bid = marketDataStore.get(symbol.name).item?.bid;
    const close = symbolListStore.get(symbol.name)?.closePrice;
    const change = formatNumber({
      value: bid && close ? String(calculateSymbolChange(close, bid).change) : '',
      digits: 2,
      shouldShowUnit: true,
    });
    const { item } = switchCardTestIds;
    return (
      <InstrumentCardView
        name={symbol.name}
        price={bid ? formatNumber({ value: String(bid), digits: symbol.digits }) : NO_PRICE}
        change={change}
        // A change too small to be seen has no colour either.
        isChangeColored={/[1-9]/.test(change)}
        onPress={() => onItemPressed(symbol)}
        style={containerStyle}
        testIds={{
          container: `${item.container}-${index}`,
          symbolName: `${item.symbolName}-${index}`,
          price: `${item.price}-${index}`,
          priceChangePercentage: `${item.priceChangePercentage}-${index}`,
        }}
      />
    );
  },
);
