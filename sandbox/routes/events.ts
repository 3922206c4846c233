/*
 * Answers two questions from one calendar: which events of a range matter most, and which days of
 * a range have events at all. Both routes read their range and filters with the same function and
 * refuse with the same 400 when it returns nothing. Impact decides in both, for the cut in the
 * first and for the mark a day gets in the second.
 */
import { describe } from '../events/descriptions.ts';
import { type CalendarEvent, EventsCalendar } from '../events/EventsCalendar.ts';
import { readEventsQuery } from '../events/readEventsQuery.ts';
import type { Impact } from '../events/releases.ts';
import { SPREAD_BET_MARK } from '../world/spreadBets.ts';
import { dateIn } from '../world/timeZones.ts';
import { addIntelligence } from './addIntelligence.ts';
import type { Routes } from './Routes.ts';

/**
 * The order is the ranking: an impact's index is its rank, from 0 for NONE to 3 for HIGH.
 */
const IMPACTS: readonly Impact[] = ['NONE', 'LOW', 'MEDIUM', 'HIGH'];

const rank = ({ impact }: CalendarEvent): number => IMPACTS.indexOf(impact);

const PROBLEM = {
  message: 'A known time zone, filters, and a range of at most 400 days are expected, the last two as JSON',
};

/** The economic calendar: whole events for a week, and the days of a longer time that have any. */
export const events: Routes = (server, sandbox) => {
  const { world } = sandbox;
  const calendar = new EventsCalendar();

  // Figures that the calendar knows in advance must not leak, so the actual one stays null until
  // the world's clock reaches the event.
  const describeEvent = (event: CalendarEvent, listed: ReadonlySet<unknown>) => {
    const { id, time, country, release, impact, figures } = event;
    const { about, name, unit = 'NONE', potency = 'ZERO', symbols = country.symbols } = release;
    // Each symbol may appear plain and with the spread bet mark. If the caller listed names, just
    // those on the list remain. With an empty list the plain names are used.
    const names = symbols.flatMap((symbol) =>
      [symbol, `${symbol}${SPREAD_BET_MARK}`].filter((each) =>
        listed.size > 0 ? listed.has(each) : each === symbol,
      ),
    );
    return {
      event_date_id: id,
      date_utc: new Date(time).toISOString(),
      currency_code: country.currency,
      country_code: country.code,
      name,
      volatility: impact,
      actual: figures && time <= world.now() ? figures.actual : null,
      revised: figures?.previous ?? null,
      consensus: figures?.consensus ?? null,
      unit,
      potency,
      description: describe(about, country.name),
      symbol_score: names.length > 0 ? [{ taker_symbols: names }] : [],
    };
  };

  addIntelligence(server, sandbox, ['POST', 'events/ranked'], ({ body, query }, reply) => {
    // top_k is taken out first because the rest goes to the reader of the range and filters.
    const { top_k = '1000', ...rest } = query as Record<string, string>;
    const wanted = readEventsQuery(rest);
    if (!wanted || !Array.isArray(body)) return reply.code(400).send(PROBLEM);
    const found = calendar.list(wanted.from, wanted.to).filter(wanted.matches);
    // Sorts a copy, since the answer keeps the calendar's order. With impacts MEDIUM, LOW, HIGH
    // and a top_k of 2 the answer is MEDIUM, HIGH. The sort is stable, so among equals the earlier
    // in the list survive the cut.
    const chosen = new Set([...found].sort((a, b) => rank(b) - rank(a)).slice(0, Number(top_k)));
    const listed = new Set(body);
    return reply.send({
      recommended_events: found
        .filter((event) => chosen.has(event))
        .map((event) => describeEvent(event, listed)),
    });
  });

  addIntelligence(server, sandbox, ['GET', 'events/calendar'], ({ query }, reply) => {
    const wanted = readEventsQuery(query as Record<string, string>);
    if (!wanted) return reply.code(400).send(PROBLEM);
    const { from, to, timezone, matches } = wanted;
    const days = new Map<string, CalendarEvent>();
    for (const event of calendar.list(from, to).filter(matches)) {
      const date = dateIn(timezone, event.time);
      const highest = days.get(date);
      // Replacing a value keeps the day's place in the map, so the days stay in the order in which
      // they were first met.
      if (!highest || rank(event) > rank(highest)) days.set(date, event);
    }
    const lastDate = dateIn(timezone, to);
    // Events later on the last day are skipped, as that day is part of the range already. If the
    // range ends at noon on the 5th, one at 15:00 is passed over and one on the 6th is found. The
    // comparison needs dates that sort in time order.
    const next = calendar.findNext(to, (event) => matches(event) && dateIn(timezone, event.time) > lastDate);
    return reply.send({
      days: [...days].map(([date, { impact }]) => ({ date, impact })),
      nextEventDate: next ? dateIn(timezone, next.time) : null,
    });
  });
};
