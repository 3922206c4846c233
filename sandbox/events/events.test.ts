/*
 * Checks over HTTP that the sandbox's answers about events are sound and agree with each other.
 * One endpoint lists events and the other sums them up by day, so the first test rebuilds the
 * daily summary from the list and compares the two. The remaining tests look at filters, empty
 * ranges, two years of weeks, and instrument names. They share one server, started before them
 * with its clock held at TEST_MOMENT and closed after them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { type RunningSandbox, startSandbox } from '../startSandbox.ts';
import { World } from '../world/World.ts';

const DAY = 86_400_000;
/**
 * Ordered from weakest to strongest, because group compares impacts by their index here.
 */
const IMPACTS = ['NONE', 'LOW', 'MEDIUM', 'HIGH'];

let sandbox: RunningSandbox;
beforeAll(async () => {
  sandbox = await startSandbox({ now: () => TEST_MOMENT });
});
afterAll(() => sandbox.close());

type Event = {
  event_date_id: string;
  date_utc: string;
  country_code: string;
  volatility: string;
  actual: number | null;
  consensus: number | null;
  symbol_score: { taker_symbols: string[] }[];
};
type Days = { days: { date: string; impact: string }[]; nextEventDate: string | null };
type Range = readonly [start: string, end: string];

/**
 * With no filters the spread adds nothing, so the parameter is left out rather than sent empty.
 */
const write = ([start, end]: Range, filters?: object) =>
  new URLSearchParams({
    datetime_range: JSON.stringify({ start_datetime: start, end_datetime: end }),
    ...(filters && { filters: JSON.stringify(filters) }),
  });
const ask = async (path: string, options?: RequestInit) =>
  (await fetch(`${sandbox.address}/bff/v1/intelligence/guest/events/${path}`, options)).json();
const askEvents = async (range: Range, filters?: object, names: string[] = []): Promise<Event[]> => {
  const headers = { 'Content-Type': 'application/json' };
  const options = { method: 'POST', headers, body: JSON.stringify(names) };
  return (await ask(`ranked?top_k=1000&${write(range, filters)}`, options)).recommended_events;
};
const askDays = (range: Range, timezone: string, filters?: object): Promise<Days> =>
  ask(`calendar?timezone=${timezone}&${write(range, filters)}`);

/** By the days that a phone in this zone shows. */
const group = (events: readonly Event[], timeZone: string) => {
  // The Canadian English short form is year-month-day, as in 2026-03-09, the form that the
  // calendar's dates are compared in.
  const format = new Intl.DateTimeFormat('en-CA', { timeZone, dateStyle: 'short' });
  const days = new Map<string, string>();
  for (const { date_utc, volatility } of events) {
    const date = format.format(Date.parse(date_utc));
    // The first event of a day competes with NONE, index 0; a later LOW cannot lower a day that is
    // already HIGH.
    const highest = Math.max(IMPACTS.indexOf(volatility), IMPACTS.indexOf(days.get(date) ?? 'NONE'));
    days.set(date, IMPACTS[highest]!);
  }
  return [...days].map(([date, impact]) => ({ date, impact }));
};

// London's clocks change on 29 March.
test.each([
  ['Europe/London', '2026-03-16T00:00:00Z', '2026-04-05T22:59:59Z', '2026-04-12T22:59:59Z'],
  ['Australia/Brisbane', '2026-03-15T14:00:00Z', '2026-03-29T13:59:59Z', '2026-04-05T13:59:59Z'],
])(
  'in %s both answers tell the same days and impacts, filtered or not',
  async (zone, start, end, weekLater) => {
    // Each range starts and ends at local midnight in its zone: 14:00 UTC is midnight in Brisbane,
    // and after the clock change 22:59:59 UTC is the last second of a London day.
    for (const filters of [undefined, { country_code: 'UK,NZ', volatility: 'HIGH,MEDIUM' }]) {
      const { days, nextEventDate } = await askDays([start, end], zone, filters);
      // Without this, two empty answers would agree and prove nothing.
      expect(days.length).toBeGreaterThan(4);
      expect(days).toEqual(group(await askEvents([start, end], filters), zone));
      const next = group(await askEvents([end, weekLater], filters), zone);
      // The first group is the day of the first event listed, so this relies on the list being in
      // order of time.
      expect(nextEventDate).toBe(next[0]!.date);
    }
  },
);

test('a filter leaves only what it names, and a range without such events leads to the next', async () => {
  const range = ['2026-03-02T00:00:00Z', '2026-03-08T23:59:59Z'] as const;
  const events = await askEvents(range, { country_code: 'US,UK', volatility: 'HIGH' });
  // Comparing sets also fails on an empty list, which the check with every below would let pass.
  expect(new Set(events.map(({ volatility }) => volatility))).toEqual(new Set(['HIGH']));
  expect(events.every(({ country_code: code }) => ['US', 'UK'].includes(code))).toBe(true);
  // This range is a weekend, and the expected date is the Monday after it.
  const { days, nextEventDate } = await askDays(['2026-03-07T00:00:00Z', '2026-03-08T23:59:59Z'], 'UTC');
  expect([days, nextEventDate]).toEqual([[], '2026-03-09']);
});

test('every week of two years has events on working days, and only the past has results', async () => {
  const world = new World({ instruments: 0, seed: 1, now: () => TEST_MOMENT });
  const counts: number[] = [];
  const ids = new Set<string>();
  for (let monday = Date.parse('2025-06-02'); monday < Date.parse('2027-06-01'); monday += 7 * DAY) {
    // Ending one millisecond before the next Monday keeps an event from being counted in two
    // weeks, which would upset the comparison with the number of ids.
    const range = [monday, monday + 7 * DAY - 1].map((time) => new Date(time).toISOString());
    const events = await askEvents([range[0]!, range[1]!]);
    counts.push(events.length);
    for (const { event_date_id: id, date_utc: date, actual, consensus, symbol_score: scores } of events) {
      ids.add(id);
      expect([0, 6]).not.toContain(new Date(date).getUTCDay());
      // The id stands in both pairs so that a failure shows which event it was.
      expect([id, actual !== null]).toEqual([id, consensus !== null && Date.parse(date) <= TEST_MOMENT]);
      expect(scores[0]!.taker_symbols.filter((name) => !world.instruments.has(name))).toEqual([]);
    }
  }
  expect(ids.size).toBe(counts.reduce((sum, count) => sum + count, 0));
  // Sorts in place and drops a tenth at either end: of 105 weeks, 10.5 is cut to 10 on each side,
  // which leaves 85.
  const usual = counts.sort((a, b) => a - b).slice(counts.length / 10, (-1 * counts.length) / 10);
  expect([usual[0]! >= 40, usual.at(-1)! <= 120]).toEqual([true, true]);
  // After the sort above, the first count is that of the quietest week.
  expect(counts[0]).toBeGreaterThan(20);
});

test("an event names the reader's own instruments", async () => {
  const range = ['2026-03-02T00:00:00Z', '2026-03-08T23:59:59Z'] as const;
  // NVDA is sent too but is not expected back, so names that these events do not touch must stay
  // out.
  const events = await askEvents(range, { country_code: 'US' }, ['EURUSD_SB', 'WTI_SB', 'NVDA']);
  const named = new Set(
    events.flatMap(({ symbol_score: scores }) => scores.flatMap((score) => score.taker_symbols)),
  );
  expect(named).toEqual(new Set(['EURUSD_SB', 'WTI_SB']));
});
