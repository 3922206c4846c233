/*
 * Draws the names of an article's instruments in a row that wraps. A name with an open position
 * gets the default colour and a briefcase, the others the secondary colour. Order and number are
 * the caller's: nothing is sorted or cut here.
 */
import { View } from 'react-native';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TaggedSymbol } from '../logic/newsSymbols';
import { newsTestIds } from './newsTestIds';

const TaggedSymbolView = ({ symbolName, hasActivePosition }: TaggedSymbol) => {
  const styles = useStyles();
  return (
    <View style={styles.symbol}>
      <TextView preset="Label/XS" color={hasActivePosition ? 'default' : 'secondary'}>
        {symbolName}
      </TextView>
      {hasActivePosition && <IconView icon="Briefcase" size={12} />}
    </View>
  );
};

/** The instruments that an article mentions. Those in which the user holds a position stand out. */
export const TaggedSymbolsListView = ({ taggedSymbols }: { taggedSymbols: readonly TaggedSymbol[] }) => {
  const styles = useStyles();
  // An empty row would still count as a child of the card, whose gap would then add blank room
  // under the title.
  if (taggedSymbols.length === 0) return null;
  // The name is the key of its element, so one list must not hold the same name twice.
  return (
    <View testID={newsTestIds.newsCard.taggedSymbolList} style={styles.row}>
      {taggedSymbols.map((symbol) => (
        <TaggedSymbolView key={symbol.symbolName} {...symbol} />
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[12], rowGap: spacing[4] },
  symbol: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
}));
