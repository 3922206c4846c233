/*
 * Draws the start and the end of a period as two buttons with a word between them, below a title
 * and above any children. It keeps no state: the dates and the edited end come from the parent,
 * and a press only reports which end was chosen.
 */
import { format } from 'date-fns/format';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { dateNumbersDashed } from '#/localisation/logic/timeFormats';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryDates } from '../../logic/historyPeriods';
import { searchHistoryTestIds } from '../historyTestIds';

type HistoryDatesRowViewProps = PropsWithChildren<{
  dates: HistoryDates;
  /** The one on the wheels below the row. */
  edited?: keyof HistoryDates;
  /**
   * Receives the key, 'start' or 'end', and not the day itself.
   */
  onPressDate: (end: keyof HistoryDates) => void;
}>;

const { container, title, date: testIds } = searchHistoryTestIds.filter.buttonRow;

/** The first and the last day of a period. A press on one leads to its wheels. */
export const HistoryDatesRowView = ({ dates, edited, onPressDate, children }: HistoryDatesRowViewProps) => {
  const styles = useStyles();
  const { date, filter } = useStrings().historyScreen.searchHistory;
  // One key finds the day, the test id and the title, so all three objects must have it. The
  // visible text is the day alone, so the accessibility label puts the title before it. With
  // edited as 'end', the start button is announced as not selected and the end button as selected;
  // without edited neither has a selected state.
  const drawDate = (end: keyof HistoryDates) => {
    const day = format(dates[end], dateNumbersDashed);
    return (
      <ButtonView
        testID={testIds[end]}
        accessibilityLabel={`${date.title[end]}, ${day}`}
        accessibilityState={edited && { selected: end === edited }}
        variant="tonal"
        size="s"
        text={day}
        onPress={() => onPressDate(end)}
        style={[styles.date, end === edited && styles.edited]}
      />
    );
  };
  return (
    <View testID={container} style={styles.block}>
      <TextView testID={title} preset="Subheading/XS">
        {filter.date.name}
      </TextView>
      <View testID={testIds.container} style={styles.row}>
        {drawDate('start')}
        <TextView testID={testIds.to} preset="Label/SM" color="secondary">
          {filter.date.to}
        </TextView>
        {drawDate('end')}
      </View>
      {children}
    </View>
  );
};

/**
 * date has a border at all times, transparent until edited colours it, so marking an end does not
 * move the layout. Both buttons grow to fill the row and wrap when they do not fit.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  block: { gap: spacing[8], marginTop: spacing[16] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[8] },
  date: { flexGrow: 1, borderWidth: stroke.sm, borderColor: 'transparent' },
  edited: { borderColor: colors.stroke.accent.blue.default },
}));
