/*
 * Drives the economic calendar in a browser and holds what it shows against the sandbox's own list
 * of events. Expected weeks come from listEvents; seen ones are gathered inside the page by
 * noteEvents, which has to run before the swipes, and are read back by readSeen. Both sides end as
 * sorted texts of time, country and name for the Monday of a week, so they can be compared
 * outright. A second journey cuts the network and looks for a drawn picture.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EventsCalendar } from '../../sandbox/events/EventsCalendar.ts';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 30_000 };
const DAY = 86_400_000;

const getPart = (page: Page, id: string) =>
  page.getByTestId(`economicCalendar.${id}`).filter({ visible: true });

/** The times below the strip from the top down, with the present among them. */
const readTimes = async (page: Page) => {
  // This box and getBoundingClientRect both measure from the viewport, so the tops can be compared
  // with the strip's lower edge.
  const strip = (await getPart(page, 'datePicker.container').boundingBox())!;
  const times = await page
    .getByTestId(/^economicCalendar\.(eventCard\.time|realTimeSeparator\.timeLabel)$/)
    .evaluateAll((elements: HTMLElement[]) =>
      elements.map((element) => ({
        top: element.getBoundingClientRect().top,
        text: `${element.dataset.testid!.includes('eventCard') ? '' : 'now '}${element.textContent}`,
      })),
    );
  return times
    .filter(({ top }) => top > strip.y + strip.height)
    .sort((a, b) => a.top - b.top)
    .map(({ text }) => text);
};

const COUNTRIES = { CN: 'China', IN: 'India' };

const toDateText = (time: number): string => new Date(time).toISOString().slice(0, 10);

/** What they have where the user is in the week of a Monday, as "23:00 IN Manufacturing PMI". */
const listEvents = (timeZone: string, monday: string): string[] => {
  // The margin of a day covers zones off UTC: New York's week of 2026-11-02 lasts until 05:00 UTC
  // on 9 November. The filter on local dates then cuts the list to seven days.
  const start = Date.parse(monday);
  // With en-CA a date reads 2026-03-30, which compares correctly as plain text, and a comma parts
  // it from the time.
  const format = new Intl.DateTimeFormat('en-CA', {
    timeZone,
    dateStyle: 'short',
    timeStyle: 'short',
    hourCycle: 'h23',
  });
  return new EventsCalendar()
    .list(start - DAY, start + 8 * DAY)
    .filter(({ country }) => country.code in COUNTRIES)
    .map(({ time, country, release }) => ({
      date: format.format(time).split(', '),
      event: `${country.code} ${release.name}`,
    }))
    .filter(({ date: [day] }) => day! >= monday && day! <= toDateText(start + 6 * DAY))
    .map(({ date: [, time], event }) => `${time} ${event}`)
    .sort();
};

/** Notes with each frame which events stand below which week of the strip. */
const noteEvents = (): void => {
  // Playwright sends this function to the page as source, so it can use nothing from outside
  // itself. The set hangs on window for readSeen, and keeps a card's text after the card has gone.
  const seen = new Set<string>();
  Object.assign(window, { seen });
  const find = (id: string, parent: ParentNode = document) => [
    ...parent.querySelectorAll(`[data-testid="economicCalendar.${id}"]`),
  ];
  const note = () => {
    const [nextWeek] = find('datePicker.nextWeek');
    for (const card of find('eventCard.container')) {
      const texts = ['time', 'country', 'eventName'].map(
        (id) => find(`eventCard.${id}`, card)[0]?.textContent,
      );
      seen.add(`${nextWeek?.ariaLabel}: ${texts.join(' ')}`);
    }
    requestAnimationFrame(note);
  };
  note();
};

/** The events that were seen so far, by the Mondays of their weeks. */
const readSeen = async (page: Page) => {
  const seen = await page.evaluate(() => [...(window as never as { seen: Set<string> }).seen]);
  const weeks = new Map<string, string[]>();
  // Sorting before grouping puts each week's events in the order of listEvents, by time of day and
  // not by day.
  for (const each of seen.sort()) {
    // "Monday 6 April 2026 – Sunday 12 April 2026: 02:30 CN Trade Balance", below the week before.
    const [, nextMonday, event] = /^Monday (.*) – .*?: (.*)$/.exec(each)!;
    // The label names the week after the one shown, so 6 April 2026 less seven days files the
    // event under 2026-03-30. Parsing as UTC keeps clock changes out of the subtraction.
    const monday = toDateText(Date.parse(`${nextMonday} UTC`) - 7 * DAY);
    weeks.set(monday, [...(weeks.get(monday) ?? []), event!]);
  }
  return weeks;
};

const swipe = async (page: Page, way: number) => {
  const strip = (await getPart(page, 'datePicker.container').boundingBox())!;
  // Half the way lies on each side of the middle: with a width of 400, -200 goes from x 300 to
  // 100, leftwards.
  const [x, y] = [strip.width / 2 - way / 2, strip.y + strip.height - 30];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + way, y, { steps: 4 });
  await page.mouse.up();
};

// Both zones change their clocks on the Sunday that ends the first week, 29 March and 1 November,
// so the two weeks differ in their offset from UTC. Both instants read 10:35 locally.
it.each([
  { zone: 'Europe/London', now: '2026-03-25T10:35:00Z', week: '2026-03-23', nextWeek: '2026-03-30' },
  { zone: 'America/New_York', now: '2026-10-28T14:35:00Z', week: '2026-10-26', nextWeek: '2026-11-02' },
])(
  'in $zone, the calendar begins with the present, and each week has its events while the clocks change',
  async (each) => {
    const shift = Date.parse(each.now) - Date.now();
    const { page, disturbServices, close } = await startApp({
      device: { timezoneId: each.zone },
      world: { now: () => Date.now() + shift },
    });
    page.setDefaultTimeout(PATIENT.timeout);
    await page.getByTestId('discoverScreen.economicCalendarButton').click();
    await expect.poll(async () => (await readTimes(page))[1], PATIENT).toBe('now 10:35');
    const [last, , next] = await readTimes(page);
    expect([last! <= '10:35', next! > '10:35']).toEqual([true, true]);

    await disturbServices({ 'events/ranked': { lateMs: 1000 } });
    await getPart(page, 'header.right').click();
    const sheet = page.getByRole('dialog');
    await sheet.getByRole('tab', { name: 'Countries' }).click();
    // All, then none, then these.
    for (const name of ['All', 'All', ...Object.values(COUNTRIES)]) {
      await sheet.getByRole('checkbox', { name }).click();
    }
    await sheet.getByRole('button', { name: 'Apply' }).click();
    await page.evaluate(noteEvents);
    await sheet.waitFor({ state: 'detached' });
    // Two weeks on and one back, with no wait for events in between, should end on the next week.
    for (const way of [-200, -200, 200]) await swipe(page, way);
    const cards = getPart(page, 'eventCard.container');
    // The wheel acts where the pointer is, hence the hover. From the top, each poll scrolls 200
    // further until the notes equal the full list; a wrong event, once noted, stays and fails it.
    const expectWeek = async (monday: string) => {
      await cards.first().hover();
      await page.mouse.wheel(0, -3000);
      const scrollOn = async () => {
        await page.mouse.wheel(0, 200);
        return (await readSeen(page)).get(monday);
      };
      await expect.poll(scrollOn, PATIENT).toEqual(listEvents(each.zone, monday));
    };
    await expectWeek(each.nextWeek);
    await disturbServices(false);
    await getPart(page, 'datePicker.previousWeek').click();
    await expectWeek(each.week);
    // Weeks that were only swiped past were not scrolled through, so their notes need only be part
    // of the list.
    for (const [monday, events] of await readSeen(page)) {
      expect(listEvents(each.zone, monday)).toEqual(expect.arrayContaining(events));
    }

    const name = await cards.last().getByTestId('economicCalendar.eventCard.eventName').innerText();
    // Locators are resolved anew at each use, so the event is held by its name and not just by its
    // place in the list.
    const card = cards.filter({ hasText: name }).last();
    // Waits until it is in view and at rest.
    await card.click({ trial: true });
    const place = await card.boundingBox();
    await card.click();
    await getPart(page, 'eventDetails.description').waitFor();
    expect(await cards.allInnerTexts()).toEqual([expect.stringContaining(name)]);
    await page.goBack();
    await expect.poll(() => card.boundingBox(), PATIENT).toEqual(place);
    await close();
  },
);

it('shows a picture over an event that cannot be had without a network', async () => {
  const { page, close } = await startApp();
  page.setDefaultTimeout(PATIENT.timeout);
  await page.getByTestId('discoverScreen.economicCalendarButton').click();
  await getPart(page, 'eventCard.container').last().click();
  await getPart(page, 'eventDetails.description').waitFor();
  await page.context().setOffline(true);
  const message = getPart(page, 'eventDetails.offlineError.container');
  await message.waitFor();
  // An image that failed to load has a naturalWidth of 0, while an svg counts as soon as it is
  // there.
  const isDrawn = () =>
    message
      .locator('svg, img')
      .evaluateAll((pictures) =>
        pictures.some((picture) => !(picture instanceof HTMLImageElement) || picture.naturalWidth > 0),
      );
  await expect.poll(isDrawn, PATIENT).toBe(true);
  await page.context().setOffline(false);
  await close();
});
