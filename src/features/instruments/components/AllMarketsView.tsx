import { useMemo, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PRICE_ROW_HEIGHT, PriceRow } from './PriceRow';

const HEADING_HEIGHT = 48;

type Category = { name: string; symbols: string[] };

/** How far the list was scrolled. Kept outside of it, because it is not there while nobody sees it. */
export type ScrollMemory = { offset: number };

type AllMarketsViewProps = { categories: readonly Category[]; scrollMemory: ScrollMemory };

type Line = { key: string; heading?: string; symbol?: string; height: number; offset: number };

/** Headings and rows as one list. Their places are known beforehand, so that scrolling far costs nothing. */
const toLines = (categories: readonly Category[]): Line[] => {
  const lines: Line[] = [];
  let offset = 0;
  const add = (line: Pick<Line, 'key' | 'heading' | 'symbol' | 'height'>) => {
    lines.push({ ...line, offset });
    offset += line.height;
  };
  for (const { name, symbols } of categories) {
    add({ key: name, heading: name, height: HEADING_HEIGHT });
    for (const symbol of symbols) add({ key: `${name}/${symbol}`, symbol, height: PRICE_ROW_HEIGHT });
  }
  return lines;
};

export const AllMarketsView = ({ categories, scrollMemory }: AllMarketsViewProps) => {
  const styles = useStyles();
  const lines = useMemo(() => toLines(categories), [categories]);
  const list = useRef<FlatList>(null);
  const [firstOffset] = useState(scrollMemory.offset);
  const isInPlace = useRef(false);

  /** The list can only begin with a whole row. */
  const scrollBack = () => {
    if (!isInPlace.current) list.current?.scrollToOffset({ offset: firstOffset, animated: false });
    isInPlace.current = true;
  };

  const renderLine = ({ item }: { item: Line }) =>
    item.symbol ? (
      <PriceRow name={item.symbol} />
    ) : (
      <View style={styles.heading}>
        <TextView preset="Subheading/SM" color="secondary" accessibilityRole="header">
          {item.heading}
        </TextView>
      </View>
    );

  if (lines.length === 0) {
    return (
      <View style={styles.loading}>
        <SpinnerView />
      </View>
    );
  }
  return (
    <FlatList
      ref={list}
      data={lines}
      renderItem={renderLine}
      keyExtractor={({ key }) => key}
      getItemLayout={(_, index) => {
        const { height, offset } = lines[index]!;
        return { index, length: height, offset };
      }}
      initialScrollIndex={Math.max(
        0,
        lines.findLastIndex(({ offset }) => offset <= firstOffset),
      )}
      onContentSizeChange={scrollBack}
      onScroll={({ nativeEvent }) => {
        scrollMemory.offset = nativeEvent.contentOffset.y;
      }}
      scrollEventThrottle={16}
      initialNumToRender={12}
      windowSize={5}
      contentContainerStyle={styles.list}
    />
  );
};

const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  list: { paddingBottom: safePaddings.paddingBottom },
  heading: {
    height: HEADING_HEIGHT,
    justifyContent: 'flex-end',
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[8],
  },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
}));
