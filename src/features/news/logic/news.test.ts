/*
 * Checks the functions behind the news list: sorting by time, reading replies of any shape,
 * choosing instruments and wording times. The cases share one mutable thing, the deviceClock
 * object, whose uses24Hours is put back after each of them.
 */
import { enAU } from 'date-fns/locale/en-AU';
import { afterEach, expect, it, test } from 'vitest';
import type { NewsItem } from '#/network/bff/bffReplies';
import { deviceClock } from '#/platform/language/deviceClock';
import { getLocalDateTime, getTimeIntervalsFromToday } from './newsDates';
import { getSymbolTagsMap } from './newsSymbols';
import { readNews, sortByPublishedAtDesc } from './readNews';

const HOUR = 3_600_000;
const { uses24Hours } = deviceClock;
afterEach(() => {
  deviceClock.uses24Hours = uses24Hours;
});

const createNews = (id: string, publishedAt: string): NewsItem => ({
  id,
  title: id,
  publishedAt,
  symbols: [],
  tags: [],
  author: { name: '' },
});

it('puts the newest article first, whatever zone its time is written in', () => {
  // In UTC, 'newest' is 10:30, the two of one time are 08:00 and 'oldest' is 04:00. 'soon' cannot
  // be parsed, counts as 0 and so comes last.
  const items = [
    createNews('unknown time', 'soon'),
    createNews('first of two', '2026-03-04T08:00:00Z'),
    createNews('second of two', '2026-03-04T08:00:00Z'),
    createNews('newest', '2026-03-04T06:30:00-04:00'),
    createNews('oldest', '2026-03-04T09:00:00+05:00'),
  ];
  const sorted = sortByPublishedAtDesc(items).map(({ id }) => id);
  expect(sorted).toEqual(['newest', 'first of two', 'second of two', 'oldest', 'unknown time']);
  // The input keeps its order, because toSorted returns a new array.
  expect(items[0]!.id).toBe('unknown time');
});

it('takes what an article does not have for none, and what is no article for nothing', () => {
  const article = { id: 'a', title: 'A' };
  // The first three have no title that is a string and are dropped. In the last, symbols is no
  // array and gives none, while null and the second 'e' fall out of tags.
  const sent = [null, 'b', { id: 'c' }, { ...article, symbols: { d: 1 }, tags: ['e', null, 'e'] }];
  expect(readNews(sent)).toEqual([{ ...article, symbols: [], tags: ['e'] }]);
  for (const nothing of [undefined, null, {}, 'news']) expect(readNews(nothing)).toEqual([]);
});

it('names the four instruments that matter most to the user', () => {
  const article = {
    ...createNews('a', ''),
    symbols: ['XAUUSD', 'EURUSD', 'US500', 'GBPUSD', 'BTCUSD', 'AUDUSD', '__proto__'],
  };
  // Of the two held names BTCUSD leads, being the relevant one. Of the others GBPUSD leads for the
  // same reason, then comes AUDUSD; EURUSD and XAUUSD fall to the cut at four.
  const tags = getSymbolTagsMap([article], {
    held: new Set(['US500', 'BTCUSD']),
    relevantSymbols: ['GBPUSD', 'BTCUSD'],
    isListed: (name) => name !== '__proto__',
  });
  expect(tags.get('a')).toEqual([
    { symbolName: 'BTCUSD', hasActivePosition: true },
    { symbolName: 'US500', hasActivePosition: true },
    { symbolName: 'GBPUSD', hasActivePosition: false },
    { symbolName: 'AUDUSD', hasActivePosition: false },
  ]);
});

test.each([undefined, '', 'yesterday', '2026-02-30T25:00:00Z'])('%j is no time', (publishedAt) => {
  expect(getLocalDateTime(publishedAt, enAU)).toBe('Invalid date');
  expect(getTimeIntervalsFromToday(publishedAt, enAU)).toBe('Invalid date');
});

it('tells how long ago an article came out for 23 hours, and then the day and the time', () => {
  const ago = (ms: number) => getTimeIntervalsFromToday(new Date(Date.now() - ms).toISOString(), enAU);
  expect(ago(HOUR / 2)).toBe('30 minutes ago');
  // Hours are rounded up: just under 23 gives 23, and 1 ms over gives 24, which is no longer below
  // the limit. The 50 ms allow for the time that passes between the two readings of the clock.
  expect(ago(23 * HOUR - 50)).toBe('23 hours ago');
  expect(ago(23 * HOUR + 1)).toMatch(/^\d\d \w{3} \d{4} · \d\d:\d\d$/);
  expect(ago(-HOUR / 2)).toBe('in 30 minutes');
});

it('writes the time as the device does', () => {
  // Month 2 is March. The parts are local time, so the expected text holds in whatever zone the
  // test runs.
  const time = new Date(2026, 2, 4, 15, 5).toISOString();
  expect(getLocalDateTime(time, enAU)).toBe('04 Mar 2026 · 15:05');
  deviceClock.uses24Hours = () => false;
  expect(getLocalDateTime(time, enAU)).toMatch(/^04 Mar 2026 · 03:05 pm$/i);
});
