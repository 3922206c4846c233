/*
 * Draws one row with a title and an optional description at the start, and a figure with an
 * optional small text under it at the end. As an observer it resolves both Derived values while
 * drawing, so the row follows them without help from its parent.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { type Derived, resolveDerived } from '#/state/Derived';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ModalRowViewProps = {
  testID: string;
  title: string;
  description?: string;
  value: Derived<string>;
  subValue?: Derived<string>;
};

/** A figure and what it means. */
export const ModalRowView = observer(({ testID, title, description, value, subValue }: ModalRowViewProps) => {
  const styles = useStyles();
  // Resolved once, since it is both tested and drawn. The !! in the test matters: an empty string
  // would otherwise itself become a child of the View, and React Native accepts text only inside a
  // text component.
  const below = resolveDerived(subValue);
  return (
    <View testID={testID} style={styles.row}>
      <View style={styles.texts}>
        <TextView testID={`${testID}.title`} preset="Body/SM">
          {title}
        </TextView>
        {!!description && (
          <TextView testID={`${testID}.description`} preset="Body/XS" color="secondary">
            {description}
          </TextView>
        )}
      </View>
      <View style={styles.values}>
        <NumberView testID={`${testID}.value`} value={resolveDerived(value)} style={styles.value} />
        {!!below && (
          <TextView testID={`${testID}.subValue`} preset="Body/XS" color="secondary" align="right">
            {below}
          </TextView>
        )}
      </View>
    </View>
  );
});

/**
 * The texts take the width that the values leave over, and long values may shrink too.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[16] },
  texts: { flex: 1 },
  values: { flexShrink: 1, alignItems: 'flex-end' },
  value: { textAlign: 'right' },
}));
