import { useMemo } from 'react';
import { FlatList, Pressable, View } from 'react-native';
import type { StringTable } from '#/localisation/strings/en';
import { SpinnerView } from '#/ui-kit/components/SpinnerView';
import { TextView } from '#/ui-kit/components/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PRICE_ROW_HEIGHT, PriceRow } from './PriceRow';

const HEADING_HEIGHT = 48;

type Category = { name: string; symbols: string[] };

type MarketsViewProps = {
  categories: readonly Category[];
  hasFailed: boolean;
  isConnected: boolean;
  onRefresh: () => void;
  strings: StringTable;
};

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

export const MarketsView = ({ categories, hasFailed, isConnected, onRefresh, strings }: MarketsViewProps) => {
  const styles = useStyles();
  const lines = useMemo(() => toLines(categories), [categories]);
  const texts = strings.marketsScreen;

  const renderLine = ({ item }: { item: Line }) =>
    item.symbol ? (
      <PriceRow name={item.symbol} />
    ) : (
      <View style={styles.heading}>
        <TextView {...styles.headingText} accessibilityRole="header">
          {item.heading}
        </TextView>
      </View>
    );

  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <TextView {...styles.title} accessibilityRole="header">
          {texts.title}
        </TextView>
        {!isConnected && <TextView {...styles.status}>{texts.reconnecting}</TextView>}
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
              <TextView {...styles.messageText}>
                {strings.discoverScreen.favoriteWatchlist.errorListView.message}
              </TextView>
              <Pressable accessibilityRole="button" onPress={onRefresh} style={styles.button}>
                <TextView {...styles.buttonText}>{strings.common.buttons.refresh}</TextView>
              </Pressable>
            </>
          ) : (
            <SpinnerView />
          )}
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary, paddingTop: safePaddings.paddingTop },
  bar: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    paddingHorizontal: spacing[16],
    paddingTop: spacing[16],
    paddingBottom: spacing[8],
  },
  title: { typeface: typeface.heading.xl, color: colors.text.primary },
  status: { typeface: typeface.body.xs, color: colors.text.warning.default },
  list: { paddingBottom: safePaddings.paddingBottom },
  heading: {
    height: HEADING_HEIGHT,
    justifyContent: 'flex-end',
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[8],
  },
  headingText: { typeface: typeface.subheading.sm, color: colors.text.secondary },
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[24],
    padding: spacing[32],
  },
  messageText: { typeface: typeface.body.md, color: colors.text.secondary, style: { textAlign: 'center' } },
  button: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing[24],
    borderRadius: radius.pill,
    backgroundColor: colors.surface.brand.default,
  },
  buttonText: { typeface: typeface.label.md, color: colors.text.fixed.inverse.primary },
}));
