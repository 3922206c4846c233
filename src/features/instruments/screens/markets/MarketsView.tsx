/*
 * Draws the markets list from plain props: the categories are flattened into one array of headings
 * and rows, and a FlatList shows that array. Each line carries its height and running offset, so
 * the list can answer layout questions from the array without measuring. An empty array gives way
 * to a spinner, or to a message with a refresh button if loading failed. The connection state only
 * adds a notice in the title bar and does not hide the list.
 */
import { useMemo } from 'react';
import { FlatList, View } from 'react-native';
import type { StringTable } from '#/localisation/strings/en';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PRICE_ROW_HEIGHT, PriceRow } from './PriceRow';

/**
 * Used both for the offsets and for the heading's style; if the two differed, the list would
 * scroll to the wrong places.
 */
const HEADING_HEIGHT = 48;

type Category = { name: string; symbols: string[] };

type MarketsViewProps = {
  categories: readonly Category[];
  hasFailed: boolean;
  isConnected: boolean;
  onRefresh: () => void;
  strings: StringTable;
};

/**
 * A line holds either a heading or a symbol; renderLine tells them apart by whether symbol is set.
 */
type Line = { key: string; heading?: string; symbol?: string; height: number; offset: number };

/** Headings and rows as one list. Their places are known beforehand, so that scrolling far costs nothing. */
const toLines = (categories: readonly Category[]): Line[] => {
  const lines: Line[] = [];
  let offset = 0;
  const add = (line: Pick<Line, 'key' | 'heading' | 'symbol' | 'height'>) => {
    // The offset is stored before the line's own height is added. A category with two symbols
    // gives its heading 0, the rows 48 and 116, and the next heading 184.
    lines.push({ ...line, offset });
    offset += line.height;
  };
  for (const { name, symbols } of categories) {
    add({ key: name, heading: name, height: HEADING_HEIGHT });
    // The category is part of the key, so a symbol listed under two categories still has two
    // distinct keys.
    for (const symbol of symbols) add({ key: `${name}/${symbol}`, symbol, height: PRICE_ROW_HEIGHT });
  }
  return lines;
};

export const MarketsView = ({ categories, hasFailed, isConnected, onRefresh, strings }: MarketsViewProps) => {
  const styles = useStyles();
  // Worked out again only when the categories array is a new one; changing it in place would go
  // unnoticed.
  const lines = useMemo(() => toLines(categories), [categories]);
  const texts = strings.marketsScreen;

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

  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <TextView preset="Heading/XL" accessibilityRole="header">
          {texts.title}
        </TextView>
        {!isConnected && (
          <TextView preset="Body/XS" style={styles.status}>
            {texts.reconnecting}
          </TextView>
        )}
      </View>
      {lines.length > 0 ? (
        <FlatList
          data={lines}
          renderItem={renderLine}
          keyExtractor={({ key }) => key}
          getItemLayout={(_, index) => {
            const { height, offset } = lines[index]!;
            return { index, length: height, offset };
          }}
          initialNumToRender={12}
          windowSize={5}
          contentContainerStyle={styles.list}
        />
      ) : (
        <View style={styles.message}>
          {hasFailed ? (
            <>
              <TextView color="secondary" align="center">
                {strings.discoverScreen.favoriteWatchlist.errorListView.message}
              </TextView>
              <ButtonView text={strings.common.buttons.refresh} onPress={onRefresh} />
            </>
          ) : (
            <SpinnerView />
          )}
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary, paddingTop: safePaddings.paddingTop },
  bar: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    paddingHorizontal: spacing[16],
    paddingTop: spacing[16],
    paddingBottom: spacing[8],
  },
  status: { color: colors.text.warning.default },
  list: { paddingBottom: safePaddings.paddingBottom },
  heading: {
    height: HEADING_HEIGHT,
    justifyContent: 'flex-end',
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[8],
  },
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[24],
    padding: spacing[32],
  },
}));
