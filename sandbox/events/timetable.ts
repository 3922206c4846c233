const DAY = 86_400_000;
const WEEK = 7 * DAY;

/** One coming out of a figure: its day, as midnight in UTC, and which one it is since the epoch. */
export type Turn = { day: number; index: number };

/** When a figure comes out. It tells the turns that belong to a month. */
export type Timetable = (year: number, month: number, shift: number) => readonly Turn[];

const countMonths = (year: number, month: number): number => (year - 1970) * 12 + month;

/** The so-many-th day from Monday to Friday in a month. */
const findWorkingDay = (year: number, month: number, count: number): number => {
  // The weekday before the first, where a weekend counts as the Friday before it.
  const before = (new Date(Date.UTC(year, month, 1)).getUTCDay() + 6) % 7;
  const offset = Math.min(before, 5);
  const days = offset + count - 1;
  const monday = Date.UTC(year, month, 1 - before);
  return monday + (Math.floor(days / 5) * 7 + (days % 5)) * DAY;
};

/** On about this working day of each month. The countries' own shift keeps them from all coming at once. */
export const monthly =
  (workingDay: number, spread = 1): Timetable =>
  (year, month, shift) => [
    { day: findWorkingDay(year, month, workingDay + (shift % spread)), index: countMonths(year, month) },
  ];

/** The same once in three months: in the first of the quarter, or a later one. */
export const quarterly =
  (workingDay: number, { month: wanted, spread }: { month: 0 | 1 | 2; spread: number }): Timetable =>
  (year, month, shift) =>
    month % 3 === wanted
      ? monthly(workingDay, spread)(year, month, shift).map(({ day, index }) => ({
          day,
          index: Math.floor(index / 3),
        }))
      : [];

/** On the first such weekday of each month; 0 is Sunday. */
export const firstWeekday =
  (weekday: number): Timetable =>
  (year, month) => {
    const first = new Date(Date.UTC(year, month, 1)).getUTCDay();
    return [{ day: Date.UTC(year, month, 1 + ((weekday - first + 7) % 7)), index: countMonths(year, month) }];
  };

/** On the same weekday, every so many weeks, and perhaps some weeks after what has the same rhythm. */
export const everyWeeks =
  (weeks: number, weekday: number, delay = 0): Timetable =>
  (year, month, shift) => {
    const turns: Turn[] = [];
    // The epoch began on a Thursday.
    const origin = ((weekday + 3) % 7) * DAY + ((shift + delay) % weeks) * WEEK;
    const length = weeks * WEEK;
    const end = Date.UTC(year, month + 1, 1);
    let index = Math.ceil((Date.UTC(year, month, 1) - origin) / length);
    for (; origin + index * length < end; index++) turns.push({ day: origin + index * length, index });
    return turns;
  };
