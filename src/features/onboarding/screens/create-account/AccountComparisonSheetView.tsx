/*
 * Draws a sheet that compares two account types in a table: a header row, then a row for each
 * entry of ROWS. The texts are read from the locale store by row and column name. isNarrow decides
 * between two layouts, and both the cell filter and the styles ask it, so the cells that are left
 * out and the widths of the rest have to agree.
 */
import { observer } from 'mobx-react-lite';
import { Dimensions, useWindowDimensions, View } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { useStores } from '#/root/useStores';
import { fitLongWords } from '#/ui-kit/components/text/fitLongWords';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ScrollingSheetView } from '../../components/ScrollingSheetView';
import { createTradingAccountTestIds } from './createTradingAccountTestIds';

type AccountComparisonSheetViewProps = { visible: boolean; onClose: () => void };

/** Of the window's height. */
const MAX_HEIGHT = 0.8;

/**
 * These names serve three times: as the last part of a text key, as a field of each row and as a
 * style name. Their order is the order on screen.
 */
const COLUMNS = ['title', 'ambrel', 'kestrin'] as const;
const ROWS = ['spreadCost', 'commission', 'executionType', 'bestFor'] as const;

/** In less room three columns would break their words. The title of a row then stands above the other two. */
const MIN_WIDTH = 380;
/**
 * Larger text counts as less room: a width of 390 at a font scale of 1.3 leaves 300, which is
 * narrow, while at scale 1 it stays 390 and keeps three columns.
 */
const isNarrow = () => Dimensions.get('window').width / getFontScale() < MIN_WIDTH;

/** What the account types cost, and for whom they are made. */
export const AccountComparisonSheetView = observer(function AccountComparisonSheetView(
  sheet: AccountComparisonSheetViewProps,
) {
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const { strings, t } = useStores().localeStore;
  const { title, description, types } = strings.sca.onboarding.createTradingAccount.accountType.tooltipsSheet;
  const read = (row: (typeof ROWS)[number], column: (typeof COLUMNS)[number]) =>
    t(`sca.onboarding.createTradingAccount.accountType.tooltipsSheet.rows.${row}.${column}`);
  const rows = ROWS.map((row) => ({
    title: read(row, 'title'),
    ambrel: read(row, 'ambrel'),
    kestrin: read(row, 'kestrin'),
  }));
  // The title of a row is also its React key, so no two rows may share one. The header's title is
  // empty: its cell holds the column open in the wide layout and is dropped in the narrow one,
  // where it would take up a blank line.
  return (
    <ScrollingSheetView
      {...sheet}
      testID={createTradingAccountTestIds.accountType.tooltip}
      headerTitle={title}
      maxHeight={height * MAX_HEIGHT}
    >
      <View style={styles.content}>
        <TextView preset="Label/XS" color="secondary">
          {description}
        </TextView>
        <View style={styles.table}>
          {[{ title: '', ...types }, ...rows].map((row, index) => (
            <View key={row.title} style={[styles.row, index === 0 ? styles.head : styles.underRow]}>
              {COLUMNS.filter((column) => row[column] || !isNarrow()).map((column) => (
                <View key={column} style={[styles.cell, styles[column]]}>
                  <TextView
                    preset="Label/XS"
                    weight={index === 0 || column === 'title' ? 'semiBold' : undefined}
                    {...fitLongWords(row[column])}
                  >
                    {row[column]}
                  </TextView>
                </View>
              ))}
            </View>
          ))}
        </View>
      </View>
    </ScrollingSheetView>
  );
});

const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => {
  const line = { borderColor: colors.stroke.primary };
  // The dividing line stands at the start of a cell, so ambrel needs it just when the title is
  // beside it and not above.
  const beside = { ...line, borderStartWidth: stroke.xs };
  // Three cells of 33% fill 99% of a row and grow over the rest. In the narrow layout the title
  // takes 100%, so the two types wrap to the next line and share it.
  return {
    content: { gap: spacing[16], paddingBottom: spacing[16] },
    table: { ...line, overflow: 'hidden', borderWidth: stroke.xs, borderRadius: radius.sm },
    row: { flexDirection: 'row', flexWrap: 'wrap' },
    head: { backgroundColor: colors.surface.secondary },
    underRow: { ...line, borderTopWidth: stroke.xs },
    cell: { flexGrow: 1, flexBasis: '33%', padding: spacing[8] },
    title: isNarrow() ? { flexBasis: '100%' } : {},
    ambrel: isNarrow() ? {} : beside,
    kestrin: beside,
  };
});
