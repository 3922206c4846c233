/*
 * Flattens categories into one list of headings and rows and draws it with positions worked out in
 * advance. toLines gives each line its height and offset, getItemLayout passes them to the list,
 * and renderLine draws a heading or a row from the same line. With no lines at all, a spinner or
 * an empty message takes the list's place, depending on isLoading.
 */
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { AllMarketsRow, getAllMarketsRowHeight } from './AllMarketsRow';
import { MarketSymbolsHeaderView } from './MarketSymbolsHeaderView';

/**
 * Used for both the offsets and the heading's style; the two must agree, or all lines below a
 * heading would be misplaced.
 */
const HEADING_HEIGHT = 48;

/** So many fill a screen. */
export const FIRST_LINES = 12;

type Category = { name: string; symbols: string[] };

type AllMarketsViewProps = {
  categories: readonly Category[];
  isLoading: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
};

/**
 * Holds either a heading or a symbol. renderLine goes by the symbol and treats a line without one
 * as a heading.
 */
type Line = { key: string; heading?: string; symbol?: string; height: number; offset: number };

/** Headings and rows as one list. Their places are known beforehand, so that scrolling far costs nothing. */
const toLines = (categories: readonly Category[]): Line[] => {
  const rowHeight = getAllMarketsRowHeight();
  const lines: Line[] = [];
  let offset = 0;
  // Stores the offset before adding the line's own height: the first heading lies at 0, its first
  // row at 48 and the next at 48 plus one row height.
  const add = (line: Pick<Line, 'key' | 'heading' | 'symbol' | 'height'>) => {
    lines.push({ ...line, offset });
    offset += line.height;
  };
  for (const { name, symbols } of categories) {
    // The offset keeps headings of the same name apart, as it grows with each line. Row keys have
    // no offset, so a symbol may appear once per category name.
    add({ key: `${name}@${offset}`, heading: name, height: HEADING_HEIGHT });
    for (const symbol of symbols) add({ key: `${name}/${symbol}`, symbol, height: rowHeight });
  }
  return lines;
};

const renderLine = ({ item }: { item: Line }) =>
  item.symbol ? (
    <AllMarketsRow name={item.symbol} />
  ) : (
    <View style={styles.heading}>
      <TextView preset="Subheading/MD" numberOfLines={1} accessibilityRole="header">
        {item.heading}
      </TextView>
    </View>
  );

export const AllMarketsView = ({ categories, isLoading, isRefreshing, onRefresh }: AllMarketsViewProps) => {
  const { searchScreenRedesign } = useStrings();
  const lines = useMemo(() => toLines(categories), [categories]);
  // Turns true at the first scroll and never back. The scroll handler is then removed, so further
  // scrolling sets no state here.
  const [hasScrolled, setHasScrolled] = useState(false);

  // Loading matters only while there is nothing to show; lines that are present stay visible
  // during a load.
  if (lines.length === 0) {
    return (
      <View style={styles.nothing}>
        {isLoading ? (
          <SpinnerView />
        ) : (
          <TextView preset="Body/XS" color="secondary">
            {searchScreenRedesign.empty.title}
          </TextView>
        )}
      </View>
    );
  }
  return (
    <>
      <MarketSymbolsHeaderView style={styles.columns} />
      <FlatList
        testID="all-markets"
        data={lines}
        renderItem={renderLine}
        keyExtractor={({ key }) => key}
        getItemLayout={(_, index) => {
          const { height, offset } = lines[index]!;
          return { index, length: height, offset };
        }}
        // Each row that is drawn is subscribed, and the list would keep its first ones wherever it is.
        initialNumToRender={hasScrolled ? 1 : FIRST_LINES}
        onScroll={hasScrolled ? undefined : () => setHasScrolled(true)}
        refreshControl={<RefreshControlView refreshing={isRefreshing} onRefresh={onRefresh} />}
        windowSize={2}
        {...keyboardScrolling}
        scrollEventThrottle={16}
      />
    </>
  );
};

const styles = StyleSheet.create({
  columns: { paddingVertical: spacing[8] },
  heading: {
    height: HEADING_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[8],
  },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
