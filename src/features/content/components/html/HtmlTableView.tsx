/*
 * Draws an HTML table from rows of plain views, since there is no native one. layOutTable works
 * out the width of each cell and fills the gaps, and this view only turns the result into boxes.
 * Rows know nothing of each other's layout, so columns line up only because their cells carry
 * matching widths.
 */
import { useMemo } from 'react';
import { ScrollView, View } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HtmlCell } from '../../logic/html/HtmlBlock';
import { CELL_PADDING, LEAST_CELL, layOutTable } from '../../logic/html/layOutTable';
import { HtmlSpansView } from './HtmlSpansView';

/** A table that scrolls sideways if it is wider than the article. Its cells grow with their texts. */
export const HtmlTableView = ({ rows }: { rows: readonly HtmlCell[][] }) => {
  const styles = useStyles();
  // Measuring goes through the text of the cells, so it is done again only for new rows.
  const lines = useMemo(() => layOutTable(rows), [rows]);
  // Cells without content, which fill up short rows or lie under a cell that reaches down, are
  // still drawn as boxes and keep the columns in place. A cell's key is the index of its first
  // column, so it is unique within its row.
  return (
    <ScrollView {...sidewaysRow} {...keyboardScrolling} contentContainerStyle={styles.content}>
      <View role="table" style={styles.table}>
        {lines.map((cells, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows of a text never change places
          <View key={index} role="row" style={[styles.row, index % 2 === 0 && styles.oddRow]}>
            {cells.map(({ key, width, isHeader, cell }) => (
              <View
                key={key}
                role={isHeader ? 'columnheader' : 'cell'}
                style={[styles.cell, styles.getWidth(width), isHeader && styles.headerCell]}
              >
                {cell && <HtmlSpansView spans={cell.spans} style={styles.text} />}
              </View>
            ))}
          </View>
        ))}
      </View>
    </ScrollView>
  );
};

/**
 * Widths are estimated for the default font size and multiplied by fontScale: a column of 46
 * starts at 69 when the scale is 1.5. Growth follows the width too, so with 60 points to spare,
 * columns of 46 and 92 get 20 and 40 more. Nothing shrinks, and a table that is too wide scrolls
 * instead.
 */
const useStyles = makeStyles(({ theme: { colors, stroke, typeface }, fontScale }) => {
  const line = { borderColor: colors.stroke.secondary };
  return {
    content: { minWidth: '100%' },
    // Each line between two cells is drawn once.
    table: { ...line, flexGrow: 1, borderTopWidth: stroke.xs, borderLeftWidth: stroke.xs },
    row: { flexDirection: 'row', backgroundColor: colors.surface.primary },
    oddRow: { backgroundColor: colors.surface.tonal.default },
    cell: {
      ...line,
      justifyContent: 'center',
      minHeight: LEAST_CELL.height,
      padding: CELL_PADDING,
      borderRightWidth: stroke.xs,
      borderBottomWidth: stroke.xs,
    },
    headerCell: { backgroundColor: colors.surface.tonal.bold },
    // Where there is room, all rows grow by the same share.
    getWidth: (width: number) => ({ flexGrow: width, flexBasis: width * fontScale, flexShrink: 0 }),
    text: {
      ...typeface.label.xs,
      fontSize: 11,
      lineHeight: 16,
      writingDirection: 'ltr',
      textAlign: 'center',
      color: colors.text.primary,
    },
  };
});
