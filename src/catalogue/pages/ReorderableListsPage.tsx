/*
 * Shows a drag-to-reorder list of 300 rows together with a line of text that reports the last
 * move. The page keeps two pieces of state, the current order and the report, and a finished drag
 * updates both in one handler. Removing a row and the footer button change the order alone, so the
 * report keeps describing the last drag.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ReorderableHandle } from '#/platform/lists/ReorderableHandle';
import { ReorderableList } from '#/platform/lists/ReorderableList';
import { reorderItems } from '#/platform/lists/reorderItems';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { Section } from '../Sections';

/**
 * These strings serve as label, key and test ID at once, so they must stay unique. The index is
 * shifted by one: index 0 gives "Row 1", index 299 gives "Row 300".
 */
const ROWS = Array.from({ length: 300 }, (_, index) => `Row ${index + 1}`);

const Row = ({ name, onRemove }: { name: string; onRemove: () => void }) => {
  const styles = useStyles();
  return (
    <View style={styles.row} testID={name}>
      <ReorderableHandle accessibilityLabel={`Move ${name}`}>
        <IconView icon="DragHandle" />
      </ReorderableHandle>
      <View style={styles.texts}>
        <TextView preset="Label/SM" numberOfLines={1}>
          {name}
        </TextView>
        <TextView preset="Body/XS" color="secondary" numberOfLines={1}>
          Drag it by its handle, or hold it anywhere
        </TextView>
      </View>
      <IconView icon="Close" accessibilityLabel={`Remove ${name}`} hitSlop={10} onPress={onRemove} />
    </View>
  );
};

export const ReorderableListsPage = () => {
  const styles = useStyles();
  const [rows, setRows] = useState(ROWS);
  const [outcome, setOutcome] = useState('Nothing moved.');
  // Filters by name rather than by position, so a removal still hits the right row after earlier
  // drags or removals have shifted the indices.
  const remove = (name: string) => setRows((current) => current.filter((row) => row !== name));
  return (
    <Section title="Drag the rows">
      <TextView preset="Body/XS" color="secondary" testID="outcome">
        {outcome}
      </TextView>
      <View style={styles.frame}>
        <ReorderableList
          testID="list"
          data={rows}
          keyExtractor={(name) => name}
          renderItem={({ item }) => <Row name={item} onRemove={() => remove(item)} />}
          ListFooterComponent={
            <ButtonView variant="tonal" text="Below the last row" onPress={() => setRows(ROWS)} />
          }
          contentPaddingBottom={64}
          onReorder={({ from, to }) => {
            setRows(reorderItems(rows, from, to));
            // The setter above leaves this render's `rows` untouched, so `rows[from]` is still the
            // dragged row. Moving the first row two places down reports "Row 1 moved from 0 to 2."
            setOutcome(`${rows[from]} moved from ${from} to ${to}.`);
          }}
        />
      </View>
    </Section>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  frame: { height: 560, marginHorizontal: -spacing[16] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[16],
    backgroundColor: colors.surface.primary,
  },
  texts: { flex: 1 },
}));
