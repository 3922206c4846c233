import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useStores } from '#/root/useStores';
import { InstrumentCardView } from '#/ui-kit/components/instrument-cards/InstrumentCardView';
import { switchCardTestIds } from './switchCardTestIds';
import { useInstrumentSwitchSymbolCard } from './useInstrumentSwitchSymbolCard';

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
    const { formatNumber } = useStores().numericFormatterStore;
    const { bid, percentage } = useInstrumentSwitchSymbolCard(symbol);
    const change = formatNumber({
      value: percentage === undefined ? '' : String(percentage),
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
