/*
 * Draws a list of 200 made-up instruments whose prices keep moving, without a server. The prices
 * go through a real MarketDataStore whose surroundings are replaced by small stubs. A timer calls
 * tick, tick pushes one event with all quotes into the store, and the rows observe their own
 * symbol. The timer runs only while the list is mounted.
 */
import { FlashList } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { Pressable } from '#/platform/controls/Pressable';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { SymbolRowView } from '#/ui-kit/components/symbol-rows/SymbolRowView';
import { spacing } from '#/ui-kit/tokens/layout';

const TICK_MS = 100;
const COUNT = 200;

/**
 * The 15 codes give 15 × 14 = 210 ordered pairs, enough for COUNT to cut off the last ten. Fewer
 * codes could leave the list shorter than COUNT.
 */
const CURRENCIES = 'AUD CAD CHF CZK DKK EUR GBP HUF JPY MXN NOK NZD PLN SEK USD'.split(' ');

/**
 * A pair and its reverse are separate instruments, and no code is paired with itself. The names
 * are therefore unique, which the lookup by name and the list's keys rely on.
 */
const instruments = CURRENCIES.flatMap((base) =>
  CURRENCIES.filter((quote) => quote !== base).map((quote) =>
    ProtoOrvoSymbol.create({
      name: base + quote,
      description: `${base} vs ${quote}`,
      digits: 5,
      closePrice: 1.1,
    }),
  ),
).slice(0, COUNT);

/** The app's own price stores, fed with a new price for every instrument at each tick. */
const createPrices = () => {
  const byName = new Map(instruments.map((instrument) => [instrument.name, instrument]));
  // The subscription calls do nothing because tick delivers prices for all instruments anyway.
  const store = new MarketDataStore({
    symbolDataProvider: {
      add: () => {},
      addAhead: () => () => {},
      delete: () => {},
      resubscribe: () => {},
      setSubscription: () => {},
      watchedSymbols: [],
    },
    symbolListStore: {
      get: (name) => byName.get(name),
      // The last close is 1.1, the middle of the price wave, so daily changes can go both up and
      // down.
      getLastClose: (name) => byName.get(name)?.closePrice,
      isMarketClosed: () => false,
    },
    featureFlagsStore: { get: () => ({ payload: 0 }) },
    numericFormatterStore: { formatNumber: numericalFormatter },
  });
  let step = 0;
  const tick = () => {
    step += 1;
    const time = new Date().toISOString();
    store.onSymbolData({
      event: instruments.map(({ name }, index) => {
        // The bid swings between 1.08 and 1.12. The index shifts the wave, so neighbouring rows
        // differ, and a full swing takes about 126 steps, or 12.6 seconds. For index 0 at step 1
        // it is 1.1 + sin(0.05) / 50, about 1.1010.
        const bid = 1.1 + Math.sin(index + step / 20) / 50;
        return { symbol: name, time, bid, ask: bid + 0.0001 };
      }),
    });
  };
  // The first tick comes before the symbols are handed out, so the rows have prices without
  // waiting for the timer.
  tick();
  return { symbols: instruments.map(({ name }) => store.get(name)), tick };
};

/**
 * The symbol's values are read inside the observer, so a new price draws this part again and not
 * the list. Reading them in a parent and passing them down would lose that. There may be no daily
 * change, in which case the three figures are left undefined.
 */
const Figures = observer(({ symbol }: { symbol: SymbolStore }) => {
  const change = symbol.dailyChange;
  return (
    <SymbolRowView
      variant="three-data"
      name={symbol.name}
      description={symbol.description}
      bid={symbol.formattedBid}
      ask={symbol.formattedAsk}
      pnlPercent={change?.percent}
      pnlAbsolute={change?.value}
      pnlStatus={change?.status}
      testID={`row.${symbol.name}`}
    />
  );
});

/**
 * Stays outside the observer, so a price tick does not render the Pressable again.
 */
const Row = ({ symbol }: { symbol: SymbolStore }) => (
  <Pressable accessibilityRole="link" onPress={() => {}}>
    <Figures symbol={symbol} />
  </Pressable>
);

/** A long list of instruments while all prices change ten times a second. Each row follows its own alone. */
export const LivePriceList = () => {
  // The function itself is passed, not its result, so the store is not built anew on later
  // renders. The same tick is kept too, and the effect below does not restart its timer.
  const [{ symbols, tick }] = useState(createPrices);
  useEffect(() => {
    const timer = setInterval(tick, TICK_MS);
    // Without this the timer would go on feeding the store after the page is left.
    return () => clearInterval(timer);
  }, [tick]);
  return (
    <View style={styles.list}>
      <FlashList
        testID="live-prices"
        data={symbols}
        renderItem={({ item }) => <Row symbol={item} />}
        keyExtractor={({ name }) => name}
      />
    </View>
  );
};

/**
 * The catalogue puts its pages in a ScrollView, which sets no limit to their height. The fixed
 * height gives the list a window of its own, so it need not draw all 200 rows.
 */
const styles = StyleSheet.create({
  // From edge to edge of the page, as on a screen.
  list: { height: 750, marginHorizontal: -spacing[16] },
});
