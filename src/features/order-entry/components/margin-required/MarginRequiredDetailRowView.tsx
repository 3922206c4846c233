/*
 * Draws a title at the start of a row and its figure at the end. A figure given as a function is
 * resolved inside this observer, so a change in what it reads redraws this row and not the parent.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { type Derived, resolveDerived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type MarginRequiredDetailRowViewProps = {
  testID: string;
  title: string;
  /**
   * Undefined is shown as the default text. An empty string is kept as it is, because the fallback
   * applies to null and undefined alone.
   */
  value: Derived<string | undefined>;
  /**
   * Colours the figure, not the title.
   */
  isError?: boolean;
};

export const MarginRequiredDetailRowView = observer(
  ({ testID, title, value, isError = false }: MarginRequiredDetailRowViewProps) => {
    const styles = useStyles();
    return (
      <View testID={testID} style={styles.row}>
        <TextView testID={`${testID}.title`} preset="Body/SM" color="secondary" style={styles.title}>
          {title}
        </TextView>
        <TextView
          testID={`${testID}.value`}
          preset="Body/SM"
          color={isError ? 'error' : 'default'}
          align="right"
          style={styles.value}
        >
          {resolveDerived(value) ?? DEFAULT_VALUE}
        </TextView>
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[16] },
  title: { flexShrink: 1 },
  // A figure is never broken. Its title makes room.
  value: { flexShrink: 0, maxWidth: '70%', fontVariant: ['tabular-nums'] },
}));
