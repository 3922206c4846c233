import { FlashList } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FlatList, View } from 'react-native';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { ThreeDataRowView } from '#/ui-kit/components/symbol-rows/ThreeDataRowView';

const TICK_MS = 100;

const CURRENCIES = [
  'AUD',
  'CAD',
  'CHF',
  'CZK',
  'DKK',
  'EUR',
  'GBP',
  'HUF',
  'JPY',
  'MXN',
  'NOK',
  'NZD',
  'PLN',
  'SEK',
  'USD',
];

const instruments = CURRENCIES.flatMap((base) =>
  CURRENCIES.filter((quote) => quote !== base).map((quote) =>
    ProtoOrvoSymbol.create({
      name: base + quote,
      description: `${base} vs ${quote}`,
      digits: 5,
      closePrice: 1.1,
    }),
  ),
).slice(0, 200);

const createPrices = () => {
  const byName = new Map(instruments.map((instrument) => [instrument.name, instrument]));
  const store = new MarketDataStore({
    symbolDataProvider: { add: () => {}, delete: () => {}, setSubscription: () => {}, watchedSymbols: [] },
    symbolListStore: { get: (name) => byName.get(name), isMarketClosed: () => false },
    featureFlagsStore: { get: () => ({ payload: 0 }) },
    numericFormatterStore: { formatNumber: numericalFormatter },
  });
  let step = 0;
  const tick = () => {
    step += 1;
    const time = new Date().toISOString();
    store.onSymbolData({
      event: instruments.map(({ name }, index) => {
        const bid = 1.1 + Math.sin(index + step / 20) / 50;
        return { symbol: name, time, bid, ask: bid + 0.0001 };
      }),
    });
  };
  tick();
  return { symbols: instruments.map(({ name }) => store.get(name)), tick };
};

const Row = observer(({ symbol }: { symbol: SymbolStore }) => {
  const change = symbol.dailyChange;
  return (
    <ThreeDataRowView
      name={symbol.name}
      description={symbol.description}
      bid={symbol.formattedBid}
      ask={symbol.formattedAsk}
      pnlPercent={change?.percent}
      pnlAbsolute={change?.value}
      pnlStatus={change?.status}
    />
  );
});

export const LivePriceList = () => {
  const [{ symbols, tick }] = useState(createPrices);
  useEffect(() => {
    const timer = setInterval(tick, TICK_MS);
    return () => clearInterval(timer);
  }, [tick]);
  const isFlat = location.search.includes('flat');
  return (
    <View style={{ height: 600 }} testID="live-prices">
      {isFlat ? (
        <FlatList
          data={symbols}
          renderItem={({ item }) => <Row symbol={item} />}
          keyExtractor={({ name }) => name}
          getItemLayout={(_, index) => ({ index, length: 65, offset: 65 * index })}
          initialNumToRender={12}
          windowSize={5}
        />
      ) : (
        <FlashList
          data={symbols}
          renderItem={({ item }) => <Row symbol={item} />}
          keyExtractor={({ name }) => name}
        />
      )}
    </View>
  );
};
