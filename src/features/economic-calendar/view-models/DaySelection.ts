import { autorun } from 'mobx';
import { Emitter } from '#/state/Emitter';
import type { Disposer } from '#/state/InitializerStore';
import { getLocalDateKey, isInWeek, parseLocalDateKey } from '../logic/calendarDays';
import type { EconomicCalendarDatePickerViewModel } from './EconomicCalendarDatePickerViewModel';
import type { ShownWeek } from './ShownWeek';

type Strip = Pick<
  EconomicCalendarDatePickerViewModel,
  'onSelectedDateChange' | 'selectedDate' | 'today' | 'weekStart'
>;

export type FeedMove = {
  readonly isAnimated: boolean;
  /** Today is else shown from the present on. */
  readonly isWholeDay?: boolean;
};

/** Keeps the day that is selected in the strip and the place of the feed together. */
export class DaySelection {
  private readonly events = new Emitter<{ move: FeedMove }>();
  private readonly strip: Strip;
  private readonly week: Pick<ShownWeek, 'sections'>;

  constructor(strip: Strip, week: Pick<ShownWeek, 'sections'>) {
    this.strip = strip;
    this.week = week;
  }

  /** The feed is to go to the selected day. */
  readonly onMove = this.events.attacher('move');

  /** A week that comes on show has its first day selected, and today's week has today. */
  readonly start = (): Disposer =>
    autorun(() => {
      if (this.shownDateKey) return;
      const { onSelectedDateChange, today } = this.strip;
      const first = this.week.sections[0]?.dateKey;
      if (this.isShown(today)) onSelectedDateChange(today);
      else if (first) onSelectedDateChange(parseLocalDateKey(first));
    });

  /** The selected day, if its week is on show. */
  get shownDateKey(): string | undefined {
    const { selectedDate } = this.strip;
    return this.isShown(selectedDate) ? getLocalDateKey(selectedDate) : undefined;
  }

  showDay(date: Date, move: FeedMove = { isAnimated: true }): void {
    this.strip.onSelectedDateChange(date);
    this.events.emit('move', move);
  }

  readonly onDayHeaderPress = (dateKey: string): void =>
    this.showDay(parseLocalDateKey(dateKey), { isAnimated: true, isWholeDay: true });

  /** The user has scrolled the feed. The selected day stays for as long as something of it can be seen. */
  readonly onVisibleDaysChange = (dateKeys: readonly string[]): void => {
    const [first] = dateKeys;
    if (!first || dateKeys.includes(getLocalDateKey(this.strip.selectedDate))) return;
    const date = parseLocalDateKey(first);
    // The feed of another week may still be on its way out.
    if (this.isShown(date)) this.strip.onSelectedDateChange(date);
  };

  private isShown(date: Date): boolean {
    return isInWeek(date, this.strip.weekStart);
  }
}
