/*
 * Shows the economic calendar's week strip, event cards and the empty, failed and loading states
 * of a week, using a fixed "today" in place of the clock. A root store with just a locale store is
 * registered on import, ahead of the first render. Strip is the only part with state: a week
 * offset and a selected day, from which it computes three neighbouring weeks on each render. The
 * event cards are variations of one base event, EVENT.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { EconomicCalendarDatePickerSkeletonView } from '#/features/economic-calendar/components/date-picker/EconomicCalendarDatePickerSkeletonView';
import { EconomicCalendarDatePickerView } from '#/features/economic-calendar/components/date-picker/EconomicCalendarDatePickerView';
import { EconomicCalendarEventCardView } from '#/features/economic-calendar/components/event-card/EconomicCalendarEventCardView';
import { RealTimeSeparatorView } from '#/features/economic-calendar/components/now/RealTimeSeparatorView';
import { EconomicCalendarConnectionFailureView } from '#/features/economic-calendar/components/week/EconomicCalendarConnectionFailureView';
import { EconomicCalendarDayHeaderView } from '#/features/economic-calendar/components/week/EconomicCalendarDayHeaderView';
import { EconomicCalendarEmptyWeekView } from '#/features/economic-calendar/components/week/EconomicCalendarEmptyWeekView';
import { EconomicCalendarTodayEmptyRowView } from '#/features/economic-calendar/components/week/EconomicCalendarTodayEmptyRowView';
import { EconomicCalendarWeekFeedSkeletonView } from '#/features/economic-calendar/components/week/EconomicCalendarWeekFeedSkeletonView';
import {
  DAYS_IN_WEEK,
  getLocalDateKey,
  getStripDays,
  shiftDay,
} from '#/features/economic-calendar/logic/calendarDays';
import type {
  CalendarImpact,
  EconomicCalendarEventRow,
} from '#/features/economic-calendar/logic/EconomicCalendarEvent';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

// Runs at module level so that the store can be found once components render. The cast switches
// off type checking for this partial object: a component reading another store from the root would
// get undefined, without a compile error.
registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);

const ignore = () => {};

/**
 * Months count from 0, so 2 is March: this is Wednesday 4 March 2026, and MONDAY is the start of
 * that same week. The two have to move together, or today would fall outside week 0.
 */
const TODAY = new Date(2026, 2, 4);
const MONDAY = new Date(2026, 2, 2);
const NAMES = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
/**
 * Lines up with NAMES by position, and its length has a second use: positions from 5 on, Saturday
 * and Sunday, have no impact and are disabled. Adding a sixth entry would enable Saturday.
 */
const IMPACTS = ['medium', 'low', 'high', 'none', 'medium'] as const;

/** Today is a Wednesday, and weekends have no events. */
const Strip = () => {
  // An offset from the week of MONDAY: 0 is that week, -1 the one before and 1 the one after.
  const [week, setWeek] = useState(0);
  const [selected, setSelected] = useState(TODAY);
  // Builds one week of cells from its offset. Days are compared by getTime because === on two Date
  // objects is true only for the same object, and the cells' dates are built separately from
  // TODAY; the match relies on both being local midnight. The map call below also passes a
  // position, which this one-parameter function ignores.
  const getWeek = (offset: number) =>
    getStripDays(shiftDay(MONDAY, offset * DAYS_IN_WEEK)).map((date, index) => ({
      date,
      isoDate: getLocalDateKey(date),
      dayName: NAMES[index]!,
      dayNumber: String(date.getDate()),
      impact: IMPACTS[index],
      isDisabled: index >= IMPACTS.length,
      isSelected: date.getTime() === selected.getTime(),
      isToday: date.getTime() === TODAY.getTime(),
    }));
  return (
    <View style={FULL_WIDTH}>
      <EconomicCalendarDatePickerView
        monthLabel={shiftDay(MONDAY, week * DAYS_IN_WEEK).toLocaleDateString('en', {
          month: 'long',
          year: 'numeric',
        })}
        weeks={[week - 1, week, week + 1].map(getWeek)}
        todayButton={{
          label: 'Today',
          isVisible: week !== 0 || selected !== TODAY,
          // Both are reset, since the button is visible when either differs. Setting the TODAY
          // object itself matters: the visibility check compares by reference, so an equal but
          // separate Date would keep the button on show.
          onPress: () => {
            setWeek(0);
            setSelected(TODAY);
          },
        }}
        scrollEnabled
        onDayPress={setSelected}
        onWeekSwipe={(direction) => setWeek(week + (direction === 'next' ? 1 : -1))}
      />
    </View>
  );
};

/**
 * The base for the cards below, which spread it and override single fields. The date is built from
 * local parts, so it shows 13:30 on 4 March in the device's own time zone, in step with dateKey.
 */
const EVENT: EconomicCalendarEventRow = {
  type: 'event',
  eventDateId: 'sample',
  dateKey: '2026-03-04',
  dateUtc: new Date(2026, 2, 4, 13, 30),
  countryCode: 'US',
  impact: 'high',
  eventName: 'Nonfarm Payrolls',
  previousValue: '143K',
  forecastValue: '160K',
  actualValue: '-',
};

/**
 * Each row overrides EVENT, and its unit is appended to fixed numbers: '%' gives '-0.5%', '1.25%'
 * and '1234567.5%'. The impact is also the React key, so a second row with the same impact would
 * clash.
 */
const OTHERS: [impact: CalendarImpact, countryCode: string, eventName: string, unit: string][] = [
  ['medium', 'GB', 'Consumer Price Index (YoY)', '%'],
  ['low', 'DE', 'Harmonized Index of Consumer Prices excluding Energy and Food, preliminary (MoM)', '%'],
  ['none', 'ZZ', 'Bank Holiday', 'B USD'],
];

/**
 * Negative margins widen the content by spacing[16] on both sides. Strip, though written above,
 * reads this only while rendering, after the module has been evaluated.
 */
const FULL_WIDTH = { marginHorizontal: -spacing[16] };

/**
 * The separator's 13:24 is a fixed label, as are the card states: the order of past card,
 * separator and upcoming card is written out here and not derived from the event's time.
 */
export const EconomicCalendarPage = () => (
  <>
    <Section title="Week strip">
      <Strip />
      <Sample name="loading">
        <View style={FULL_WIDTH}>
          <EconomicCalendarDatePickerSkeletonView />
        </View>
      </Sample>
    </Section>
    <Section title="Events">
      <View style={FULL_WIDTH}>
        <EconomicCalendarDayHeaderView title="Today" onPress={ignore} />
      </View>
      <EconomicCalendarEventCardView
        event={{ ...EVENT, actualValue: '151K' }}
        state="expired"
        onPress={ignore}
      />
      <RealTimeSeparatorView timeLabel="13:24" pastLabel="Past" upcomingLabel="Upcoming" />
      <EconomicCalendarEventCardView event={EVENT} state="default" onPress={ignore} />
      {OTHERS.map(([impact, countryCode, eventName, unit]) => (
        <EconomicCalendarEventCardView
          key={impact}
          event={{
            ...EVENT,
            impact,
            countryCode,
            eventName,
            previousValue: `-0.5${unit}`,
            forecastValue: `1.25${unit}`,
            actualValue: `1234567.5${unit}`,
          }}
          state="default"
        />
      ))}
      <EconomicCalendarTodayEmptyRowView />
    </Section>
    <Section title="A week without events">
      <EconomicCalendarEmptyWeekView
        state={{
          type: 'nearest',
          title: 'No events found this week. Go to the nearest events:',
          previous: { label: '27 February', accessibilityLabel: 'Previous events', onPress: ignore },
          next: { label: '9 March', accessibilityLabel: 'Next events', onPress: ignore },
        }}
      />
      <EconomicCalendarEmptyWeekView state={{ type: 'noEvents', title: 'No events found this week' }} />
    </Section>
    <Section title="A week that failed">
      <EconomicCalendarConnectionFailureView isOffline onRetry={ignore} />
    </Section>
    <Section title="A week that loads">
      <View style={FULL_WIDTH}>
        <EconomicCalendarWeekFeedSkeletonView />
      </View>
    </Section>
  </>
);
