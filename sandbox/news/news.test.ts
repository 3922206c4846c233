/*
 * Asks a running sandbox for news over HTTP, as a reader's app would, and holds the answers
 * against a world built here. Both run on the same fixed moment, so prices and publishing times
 * can be compared exactly. The tests share one server, and the last of them changes what it sends,
 * so tests that read ordinary lists belong before it.
 */
import { Parser } from 'htmlparser2';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { NewsItem } from '#/network/bff/bffReplies';
import { deskControls } from '../../test/deskControls.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { People } from '../people/People.ts';
import { createToken } from '../people/tokens.ts';
import { type RunningSandbox, startSandbox } from '../startSandbox.ts';
import { World } from '../world/World.ts';
import { HOSTILE_ID } from './hostileArticle.ts';

let sandbox: RunningSandbox;
beforeAll(async () => {
  sandbox = await startSandbox({ now: () => TEST_MOMENT });
});
afterAll(() => sandbox.close());

/**
 * Gives the expected names and prices without asking the server whose answers are being tested.
 */
const world = new World({ instruments: 0, seed: 1, now: () => TEST_MOMENT });
const names = [...world.instruments.keys()];

/**
 * With a token the question goes to the user's path, without one to the guest's. The answer's type
 * is only asserted, not checked.
 */
const ask = async <Answer = { newsItems: NewsItem[] }>(path: string, body: object, token?: string) => {
  const reply = await fetch(`${sandbox.address}/bff/v1/intelligence/${token ? 'user' : 'guest'}/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
    body: JSON.stringify(body),
  });
  return (await reply.json()) as Answer;
};
const readHtml = async (id: string) =>
  (await ask<{ article: { html: string } }>(`article/${id}`, { symbolNames: names })).article.html;

/** The tags and words of the text, and whatever is not closed or still written in signs. */
const inspect = (html: string) => {
  const [tags, faults] = [new Set<string>(), [] as string[]];
  // isImplied is true when the parser closed a tag for which it met no end tag. The words are
  // searched for signs that should have become markup, and for undefined or NaN from a failed
  // calculation.
  const parser = new Parser({
    onopentag: (name) => tags.add(name),
    onclosetag: (name, isImplied) => isImplied && faults.push(`<${name}> stays open`),
    ontext: (text) => faults.push(...(text.match(/[{}|*<>]|\]\(|undefined|NaN|^#|^- /g) ?? [])),
  });
  parser.end(html);
  return { tags, faults };
};

test('every article can be read, names instruments that are listed, and has a picture of its own', async () => {
  const { newsItems } = await ask('news?count=100', { symbolNames: names });
  expect(newsItems.length).toBeGreaterThan(40);
  const pictures = new Set<string>();
  const tables: string[] = [];
  for (const { id, symbols, title, publishedAt, image } of newsItems) {
    // The id stands on both sides so that a failure shows which article it is about.
    expect([id, symbols.filter((name) => !world.instruments.has(name))]).toEqual([id, []]);
    expect(symbols).not.toEqual([]);
    const { tags, faults } = inspect(await readHtml(id));
    expect([id, ...faults, ...inspect(title).faults]).toEqual([id]);
    if (tags.has('table')) tables.push(id);
    expect(TEST_MOMENT - Date.parse(publishedAt)).toBeGreaterThanOrEqual(0);
    const picture = await fetch(image!);
    expect(picture.headers.get('Content-Type')).toBe('image/svg+xml');
    pictures.add(await picture.text());
  }
  // A set keeps equal pictures once, so the sizes agree only if no two articles share a picture.
  expect(pictures.size).toBe(newsItems.length);
  expect(tables.length).toBeGreaterThan(10);
});

test('what an article says of a price is true of the candles', async () => {
  // The id ends in the day's number since 1970. TEST_MOMENT has to lie on 11 March 2026 in UTC,
  // day 20523, for the midnight below to be the one reported.
  const html = await readHtml(`in-figures-EURUSD-${Math.floor(TEST_MOMENT / 86_400_000)}`);
  const euro = world.find('EURUSD')!;
  const midnight = Date.parse('2026-03-11T00:00:00Z');
  expect(html).toContain(`stood at ${euro.price(midnight)} at midnight`);
  // Worked out anew, without Figures. Both midnights begin a Wednesday, so the price is asked for
  // directly and not through the schedule.
  const change = (euro.price(midnight) / euro.price(midnight - 7 * 86_400_000) - 1) * 100;
  expect(html).toContain(
    `That is ${change > 0 ? 'up' : 'down'} ${Math.abs(change).toFixed(1)}% over seven days`,
  );
});

test('a list follows the reader, an instrument and the tags', async () => {
  const bets = [...world.offer('GBP').keys()];
  const forBets = (await ask('news', { symbolNames: bets })).newsItems;
  // No count was given, so this is the usual length of a list.
  expect(forBets).toHaveLength(10);
  expect(forBets.flatMap(({ symbols }) => symbols).every((name) => bets.includes(name))).toBe(true);
  const onBet = await ask('news', { symbolNames: bets, symbolContext: ['GBPCHF_SB'] });
  expect(onBet.newsItems.flatMap(({ symbols }) => symbols)).toContain('GBPCHF_SB');

  const { newsItems } = await ask('news', { symbolNames: names, symbolContext: ['GBPCHF'] });
  expect(newsItems.flatMap(({ symbols }) => symbols)).toContain('GBPCHF');
  const isAboutCurrencies = (name: string) => world.find(name)!.terms.category === 'Forex';
  // The context widens to its category: each article needs some currency market, not GBPCHF
  // itself.
  expect(newsItems.every(({ symbols }) => symbols.some(isAboutCurrencies))).toBe(true);

  const tagged = await ask('news?tags=Gold,Silver&count=3', { symbolNames: names });
  // Either of the two tags is enough.
  expect(
    tagged.newsItems.map(({ tags }) => tags.some((tag) => ['Gold', 'Silver'].includes(tag))),
  ).not.toContain(false);

  const ann = new People().findByEmail('ann@sandbox.test')!;
  // exp is in seconds and follows the real clock, not TEST_MOMENT.
  const token = createToken({ kind: 'access', sub: ann.identity, exp: Date.now() / 1000 + 3600 });
  const ids = ({ newsItems: items }: { newsItems: NewsItem[] }) => items.map(({ id }) => id);
  const [guests, hers] = [
    await ask('news', { symbolNames: names }),
    await ask('news', { symbolNames: names }, token),
  ];
  expect(ids(hers)).not.toEqual(ids(guests));

  const similar = await ask(`similar_news?articleId=${ids(guests)[0]}&count=3`, { symbolNames: names });
  // Four different ids mean three similar articles, none of them twice and none the article asked
  // about.
  expect(new Set([...ids(similar), ids(guests)[0]]).size).toBe(4);
});

test('a hostile article comes only when it is asked for', async () => {
  const first = async () => (await ask('news', { symbolNames: names })).newsItems[0]!.id;
  expect(await first()).not.toBe(HOSTILE_ID);
  await deskControls(() => sandbox.address).showHostileNews();
  expect(await first()).toBe(HOSTILE_ID);
  // The script must arrive as it was sent, so that it is left to the reader's side to deal with
  // it.
  expect(await readHtml(HOSTILE_ID)).toContain('<script>');
});
