/*
 * Drives the Discover feed in a browser: which sections it has and in what order, what its cards
 * say, and how it copes with late answers, failed services and closed markets. Sections far below
 * are drawn when the feed gets near them, so expectSections goes down with scrollTo before it
 * reads the order. noteCards watches inside the page, while holdAnswers and noteCharts sit on the
 * network; each has to be in place before the step that it watches.
 */
import type { Locator, Page, Route } from 'playwright-core';
import { expect, it } from 'vitest';
import {
  ProtoOrvoErrorCodes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';
import { ProtoOrvoCandlesReq } from '../../src/protocol/generated/market-data.ts';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 30_000 };
const PERCENT = /[+-]\d+\.\d\d%/;

const open = async (options?: Parameters<typeof startApp>[0]) => {
  const app = await startApp(options);
  // Covers Playwright's waits, but not expect.poll, which belongs to Vitest and has a limit of its
  // own. That is why some polls are given PATIENT as well.
  app.page.setDefaultTimeout(PATIENT.timeout);
  return app;
};

const getPart = (page: Page, id: string) => page.getByTestId(`discoverScreen.${id}`);
const getCards = (page: Page, section: string) =>
  page.getByTestId(new RegExp(`^discoverScreen\\.${section}\\.card\\.`));

/** From the top of the feed to its end. */
const readSections = (page: Page) =>
  getPart(page, 'feed')
    .getByTestId(/^discoverScreen\./)
    .evaluateAll((elements: HTMLElement[]) => [
      ...new Set(elements.map(({ dataset }) => dataset.testid!.split('.')[1]!)),
    ]);

/** Goes down the feed to a section. What is far below is not there yet. */
const scrollTo = async (page: Page, section: string) => {
  const parts = page.getByTestId(new RegExp(`^discoverScreen\\.${section}\\.(title|container)$`));
  const scroll = () =>
    getPart(page, 'feed').evaluate((feed) => {
      feed.scrollTop += 300;
    });
  // A count of 0 makes || call scroll, which returns nothing, so the poll tries again 300 pixels
  // further down. A section that is already in the document ends the poll at once, and the next
  // line can then bring it into view from below as well as from above.
  await expect.poll(async () => (await parts.count()) || (await scroll()), PATIENT).toBe(1);
  await parts.evaluate((title) => title.scrollIntoView({ block: 'start' }));
};

/** From the top of the feed to its end, each with something that it says. */
const GUESTS_SECTIONS = {
  browseAll: 'Forex',
  topTraded: PERCENT,
  popular: PERCENT,
  whatsMoving: PERCENT,
  heatmap: PERCENT,
  browseCategories: 'Popular Markets',
};
/**
 * Takes off the first and the last section and leaves the four between them in RANKINGS. The order
 * of the keys counts, as expectSections compares it with that of the feed.
 */
const { browseAll, browseCategories, ...RANKINGS } = GUESTS_SECTIONS;
const ANNS_SECTIONS = { browseAll, forYou: PERCENT, ...RANKINGS, weekendTrading: PERCENT, browseCategories };

const expectSections = async (page: Page, sections: Record<string, string | RegExp>) => {
  for (const [section, text] of Object.entries(sections)) {
    await scrollTo(page, section);
    const parts = page.getByTestId(new RegExp(`^discoverScreen\\.${section}\\.`));
    await parts.getByText(text).first().waitFor();
  }
  expect(await readSections(page)).toEqual(Object.keys(sections));
};

/** Opens the instrument of a card and comes back to it. Tells what the card and the instrument's own screen say. */
const visit = async (page: Page, shown: Locator) => {
  // Holds on to the card by its own id, since "the first riser" may be another one once the
  // ranking has moved.
  const card = page.getByTestId((await shown.getAttribute('data-testid'))!);
  // Waits until it is in view and at rest.
  await card.click({ trial: true });
  const [place, text] = [await card.boundingBox(), await card.innerText()];
  await card.click();
  const header = page.getByTestId('instrumentScreen.header.leftSide.symbol');
  await header.getByText(PERCENT).waitFor();
  const title = await header.innerText();
  await page.getByTestId('instrumentScreen.header.leftSide.backButton').click();
  // The box has x as well as y, so a row that was scrolled sideways must also be back where it
  // was.
  await expect.poll(() => card.boundingBox(), PATIENT).toEqual(place);
  return { card: text.split('\n'), title: title.replaceAll(/\s/g, '') };
};

it('Ann sees every section, what rises has risen, and the way back leads to the card', async () => {
  const { page, pinPrice, close } = await open({ user: 'ann', path: '/portfolio' });
  await pinPrice('AUDNZD', 2);
  await page.getByRole('tab', { name: 'Discover' }).click();
  await expectSections(page, ANNS_SECTIONS);

  await scrollTo(page, 'whatsMoving');
  const risers = getCards(page, 'whatsMoving');
  const { card, title } = await visit(page, risers.first());
  expect(card).toEqual(['AUDNZD', '2.00000', expect.stringMatching(/^\+[67]\d\.\d\d%$/)]);
  expect(title).toBe(`AUDNZD${card[2]}`);

  await risers.first().hover();
  await page.mouse.wheel(500, 0);
  await expect.poll(() => getPart(page, 'whatsMoving.list').evaluate((row) => row.scrollLeft)).toBe(500);
  const further = await visit(page, risers.nth(2));
  expect(further.card[2]).toMatch(/^\+/);
  // This price is not pinned and may move between the card and the screen, so just the name and
  // the sign are compared.
  expect(further.title).toContain(`${further.card[0]}+`);
  await close();
});

/** Notes with each frame which cards stand under which chip. */
const noteCards = (section: string): void => {
  // page.evaluate sends the source of this function to the browser, so its body can use nothing
  // from this module except the argument. The set hangs on window for a later evaluate to read.
  const seen = new Set<string>();
  Object.assign(window, { seen });
  const find = (id: string) => [
    ...document.querySelectorAll<HTMLElement>(`[data-testid^="discoverScreen.${section}.${id}."]`),
  ];
  const note = () => {
    const chip = find('filters').find(({ ariaSelected }) => ariaSelected === 'true');
    // Adds, for example, "Forex discoverScreen.popular.card.EURUSD". What is seen again in later
    // frames is kept once.
    for (const { dataset } of find('card')) seen.add(`${chip?.textContent} ${dataset.testid}`);
    requestAnimationFrame(note);
  };
  note();
};

/** Keeps the answers to some requests back. The function that it gives lets them come, and waits until they have. */
const holdAnswers = async (page: Page, address: RegExp) => {
  const held: Route[] = [];
  // The route is neither continued nor answered here, so the request hangs. The pattern stays in
  // force after the release, and a further match would be held as well.
  await page.route(address, (route) => void held.push(route));
  return async () => {
    expect(held).toHaveLength(1);
    await held[0]!.continue();
    await (await held[0]!.request().response())?.finished();
  };
};

it('a chip shows no cards of those that were pressed before it and answer late', async () => {
  const { page, close } = await open();
  await scrollTo(page, 'popular');
  const cards = getCards(page, 'popular');
  await cards.first().waitFor();
  await page.evaluate(noteCards, 'popular');
  const press = (name: string) => getPart(page, 'popular.filters').getByRole('tab', { name }).click();

  const releaseCommodities = await holdAnswers(page, /trending.*symbol_types=Commodity/);
  const releaseIndices = await holdAnswers(page, /trending.*symbol_types=EquityIndex/);
  for (const name of ['Commodities', 'Indices', 'Shares']) await press(name);
  await cards.first().waitFor();
  // Shares is the chosen chip by now, so both answers come too late, and in the reverse order of
  // the presses.
  await releaseIndices();
  await releaseCommodities();
  for (const name of ['Forex', 'Indices', 'Commodities']) {
    await press(name);
    await cards.first().waitFor();
  }

  const seen = await page.evaluate(() => [...(window as never as { seen: Set<string> }).seen]);
  // Splits each entry at its space into the chip and the card's id. As the set holds a pair once,
  // an id that occurs twice has stood under two chips.
  const [chips, names] = [0, 1].map((part) => seen.map((each) => each.split(' ')[part]));
  expect([...new Set(chips)].sort()).toEqual(['Commodities', 'Forex', 'Indices', 'Shares']);
  // No instrument belongs to two markets.
  expect(names).toEqual([...new Set(names)]);
  await close();
});

/** What is asked of the connector about past prices, by the instruments. */
const noteCharts = (page: Page) => {
  const charts = new Map<string, ProtoOrvoCandlesReq>();
  page.on('request', (request) => {
    if (!request.url().endsWith('/connector')) return;
    const { payloadType, payload } = ProtoOrvoMessage.decode(request.postDataBuffer()!);
    if (payloadType !== ProtoOrvoPayloadType.PAYLOAD_TYPE_CANDLES_REQ) return;
    const chart = ProtoOrvoCandlesReq.decode(payload);
    // One request can name several instruments, which then share its range. A later request for
    // the same name replaces the earlier one.
    for (const name of chart.symbols) charts.set(name, chart);
  });
  return charts;
};

/** The heights of a card's line, from its first point to its last. */
const readLine = async (card: Locator): Promise<number[]> => {
  const path = await card.locator('path').last().getAttribute('d');
  // "M0 40L10 35" splits into "M0 40" and "10 35", which give 40 and 35. SVG counts heights from
  // the top, so the smaller number is the higher point.
  return path!.split('L').map((corner) => Number(corner.split(' ')[1]));
};

// Both are still the day before at UTC, by which markets keep their hours.
it.each([
  { morning: 'Saturday', now: '2026-03-13T23:05:00Z', above: 'browseAll', closedFor: 2 },
  { morning: 'Tuesday', now: '2026-03-16T22:05:00Z', above: 'heatmap', closedFor: 1 },
])('on a $morning morning in Brisbane, weekend trading is at its place and charts end now', async (each) => {
  // Moves the clock and lets it run on from there. 23:05 on a Friday at UTC is 09:05 on Saturday
  // in Brisbane, which is ten hours ahead.
  const shift = Date.parse(each.now) - Date.now();
  const now = () => Date.now() + shift;
  let charts!: ReturnType<typeof noteCharts>;
  const { page, pinPrice, close } = await open({
    user: 'ann',
    path: '/portfolio',
    device: { timezoneId: 'Australia/Brisbane' },
    world: { now },
    prepare: async (page) => {
      charts = noteCharts(page);
    },
  });
  await pinPrice('US500.247', 9999);
  await page.getByRole('tab', { name: 'Discover' }).click();
  await scrollTo(page, 'weekendTrading');
  const sections = await readSections(page);
  expect(sections[sections.indexOf('weekendTrading') - 1]).toBe(each.above);

  const card = getPart(page, 'weekendTrading.card.US500.247');
  await card.getByText('9,999.0').waitFor();
  // The line leaps to the price beside it.
  await expect
    .poll(async () => Math.min(...(await readLine(card)).slice(0, -1)), PATIENT)
    .toBeGreaterThan(30);
  expect((await readLine(card)).at(-1)).toBeLessThan(10);
  const hoursAgo = (seconds: number) => Math.round((now() / 1000 - seconds) / 3600);
  const getHours = (name: string) => {
    const { fromTime, toTime } = charts.get(name)!;
    return [hoursAgo(fromTime), hoursAgo(toTime)];
  };
  expect(getHours('US500.247')).toEqual([24, 0]);
  // With closedFor at 2, the range runs from 26 hours ago to 2 hours ago; seen from 23:05, it ends
  // near 21:00. Rounding to whole hours swallows the odd minutes and the time that the test takes.
  expect(getHours('DE40')).toEqual([24 + each.closedFor, each.closedFor]);
  await close();
});

it('of the sections that a guest gets, what is down takes only its own, and they come back by themselves', async () => {
  const { page, clearFaults, close } = await open({
    faults: {
      services: { 'watchlist/top_gainers': { status: 503 }, 'events/ranked': { status: 503 } },
      calls: { WATCHLIST: { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 100 } },
    },
  });
  // Overwriting a key after a spread leaves it at its place, so the order to compare is still that
  // of the guest's sections.
  await expectSections(page, {
    ...GUESTS_SECTIONS,
    whatsMoving: 'under maintenance',
    browseCategories: 'Try again',
  });
  await getPart(page, 'economicCalendarButton').click();
  await page.getByRole('alert').getByRole('button', { name: 'Try again' }).waitFor();
  // The calendar stays open while its service recovers, and nothing presses "Try again": the
  // events have to come without it.
  await clearFaults();
  await page.getByTestId('economicCalendar.eventCard.container').first().waitFor();
  await page.goBack();
  await expectSections(page, GUESTS_SECTIONS);
  await close();
});
