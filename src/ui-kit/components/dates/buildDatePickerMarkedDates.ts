import { addDays, type DateText } from './calendarDates';
import type { MarkedDates } from './MonthGridView';

/** Marks one day, or every day of a period. `color` is the one that the picker hands out. */
export const buildDatePickerMarkedDates = (color: string, first?: DateText, last = first): MarkedDates => {
  if (!first || !last) return {};
  if (first === last) return { [first]: { selected: true, selectedColor: color } };
  const marked: MarkedDates = { [first]: { startingDay: true, color }, [last]: { endingDay: true, color } };
  for (let day = addDays(first, 1); day < last; day = addDays(day, 1)) marked[day] = { color };
  return marked;
};
