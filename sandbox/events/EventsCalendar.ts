import { hashText, noise } from '../world/noise.ts';
import { momentIn } from '../world/timeZones.ts';
import { type Country, countries } from './countries.ts';
import { type Impact, listReleases, type Release, type Series, weighImpact } from './releases.ts';
import type { Turn } from './timetable.ts';

export type CalendarEvent = {
  id: string;
  time: number;
  country: Country;
  release: Release;
  impact: Impact;
  /** Absent where there is nothing to count. */
  figures?: { previous: number; consensus: number; actual: number };
};

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;
/** How far a release may be put off, and how far local dates are from those in UTC. */
const MARGIN = 9 * DAY;

const HORIZON = 200 * DAY;
const STEP = 7 * DAY;

const HOLIDAYS = ['12-24', '12-25', '12-26', '12-31', '01-01'];

const isDayOff = (time: number): boolean => {
  const date = new Date(time);
  return date.getUTCDay() % 6 === 0 || HOLIDAYS.includes(date.toISOString().slice(5, 10));
};

/** When a release comes out: on the first day from its own on which people work, there and at UTC. */
const findTime = ({ day }: Turn, clock: number, zone: string): number => {
  for (let date = day; ; date += DAY) {
    const time = momentIn(zone, date + clock * MINUTE);
    if (!isDayOff(date) && !isDayOff(time)) return time;
  }
};

/** The figure of one turn. Each keeps a little of the one before. */
const measure = ({ level, swing, digits }: Series, seed: number, { index }: Turn): number =>
  Number((level + swing * (0.7 * noise(seed, index) + 0.3 * noise(seed, index - 1))).toFixed(digits));

const forecast = (series: Series, seed: number, turn: Turn): number => {
  const [previous, actual] = [
    measure(series, seed, { ...turn, index: turn.index - 1 }),
    measure(series, seed, turn),
  ];
  const doubt = 0.2 * series.swing * noise(~seed, turn.index);
  return Number((0.35 * previous + 0.65 * actual + doubt).toFixed(series.digits));
};

const createEvent = (country: Country, release: Release, turn: Turn): CalendarEvent => {
  const seed = hashText(`${country.code} ${release.name}`);
  const series = release.series?.(country);
  return {
    id: `${country.code}-${(seed >>> 0).toString(36)}-${turn.index}`,
    time: findTime(turn, release.hour ?? country.hour, country.zone),
    country,
    release,
    impact: weighImpact(release, country),
    figures: series && {
      previous: measure(series, seed, { ...turn, index: turn.index - 1 }),
      consensus: forecast(series, seed, turn),
      actual: measure(series, seed, turn),
    },
  };
};

const compare = (one: CalendarEvent, other: CalendarEvent): number =>
  one.time - other.time || other.country.weight - one.country.weight;

/** The economic events of all times. A month is worked out when somebody first asks for it, and always the same. */
export class EventsCalendar {
  private readonly months = new Map<number, readonly CalendarEvent[]>();

  /** In the order in which they happen. Both ends belong to the range. */
  list(from: number, to: number): CalendarEvent[] {
    const first = new Date(from - MARGIN);
    const events: CalendarEvent[] = [];
    for (let [year, month] = [first.getUTCFullYear(), first.getUTCMonth()]; ; month++) {
      if (Date.UTC(year, month) > to + DAY) break;
      events.push(...this.getMonth(Date.UTC(year, month)).filter(({ time }) => time >= from && time <= to));
    }
    return events.sort(compare);
  }

  /** The first event after a moment that is wanted, if there is one in the months after it. */
  findNext(after: number, isWanted: (event: CalendarEvent) => boolean): CalendarEvent | undefined {
    for (let from = after; from < after + HORIZON; from += STEP) {
      const found = this.list(from, from + STEP).find(isWanted);
      if (found) return found;
    }
    return undefined;
  }

  private getMonth(start: number): readonly CalendarEvent[] {
    const known = this.months.get(start);
    if (known) return known;
    const date = new Date(start);
    const events = countries.flatMap((country) => {
      const shift = hashText(country.code) >>> 0;
      return listReleases(country).flatMap((release) =>
        release
          .when(date.getUTCFullYear(), date.getUTCMonth(), shift)
          .map((turn) => createEvent(country, release, turn)),
      );
    });
    this.months.set(start, events);
    return events;
  }
}
