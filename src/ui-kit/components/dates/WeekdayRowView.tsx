import { View } from 'react-native';
import { TextView } from '../text/TextView';
import { getWeekdayLabels } from './calendarDates';

/** What fits a column at full size. */
const SHORT = 5;

/** The names of the days above a month's columns, all in one size. */
export const WeekdayRowView = ({ testID, firstDay }: { testID?: string; firstDay: number }) => {
  const labels = getWeekdayLabels(firstDay);
  const areShort = labels.every(({ length }) => length <= SHORT);
  return (
    // Each day says its weekday itself.
    <View testID={testID} aria-hidden style={{ flexDirection: 'row' }}>
      {labels.map((label) => (
        <TextView
          key={label}
          preset={areShort ? 'Label/SM' : 'Label/XS'}
          weight="semiBold"
          align="center"
          numberOfLines={1}
          maxFontSizeMultiplier={areShort ? 1.3 : 1}
          style={{ flex: 1 }}
        >
          {label}
        </TextView>
      ))}
    </View>
  );
};
