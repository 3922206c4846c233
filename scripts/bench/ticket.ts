import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle, readMetrics } from './measureIdle.ts';
import { median } from './median.ts';
import { type Drawing, type Texts, timeToFrame } from './timeToFrame.ts';

const ROUNDS = 10;
const KEYS = 40;
const PRICES_PER_SECOND = 100;
const PAUSE_MS = 1000;

const LOTS = 'orderEntryScreen.lots.input';
const MARGIN = 'orderEntryScreen.marginDetails.marginRequired';
const PLACE_ORDER = 'orderEntryScreen.placeOrderButton';

/** The texts of its parts, by their ids. */
const inTicket = (texts: Record<string, RegExp>): Texts =>
  Object.entries(texts).map(([id, text]) => [
    `[data-testid="orderEntryScreen.screen"] [data-testid="${id}"]`,
    text,
  ]);

/** All parts that the ticket begins with, and what they say once they are done. */
const WHOLE_TICKET = inTicket({
  'instrumentScreen.buySellButtons.sellPrice': /\d/,
  'instrumentScreen.buySellButtons.buyPrice': /\d/,
  [LOTS]: /\d/,
  'orderEntryScreen.lotsSlider': /^/,
  [MARGIN]: /\d/,
  'sltpToggle.stopLoss.toggle.toggleSwitch': /^/,
  'sltpToggle.takeProfit.toggle.toggleSwitch': /^/,
  [PLACE_ORDER]: /\w/,
});

const open = async () => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then.
  const shift = TEST_MOMENT - Date.now();
  const app = await startApp({
    browser,
    path: '/instrument/EURUSD',
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    world: { now: () => Date.now() + shift },
  });
  const ticket = app.page.getByTestId('orderEntryScreen.screen');
  await app.page.getByTestId('chart.loading').waitFor({ state: 'detached' });
  // As long as a person looks at the chart.
  await wait(4000);
  return {
    ...app,
    ticket,
    openTicket: async () => {
      const button = app.page.getByTestId('instrumentScreen.lotInput.settingsButton');
      const { milliseconds } = await timeToFrame(app.page, 'pointerup', WHOLE_TICKET, () => button.click());
      await wait(PAUSE_MS);
      return milliseconds;
    },
    awaitEnd: async () => {
      await ticket.waitFor({ state: 'detached' });
      await wait(PAUSE_MS);
    },
    close: () => app.close().then(() => browser.close()),
  };
};

/** Of 0.1 and of 0.15 lots, between which no price moves them. */
const MARGINS = [/^\D*3\d\d\./, /^\D*5\d\d\./] as const;

/** Types a digit and takes it away again, by turns. */
const typeLots = async (page: Page, ticket: Locator): Promise<Drawing[]> => {
  await ticket.getByTestId(LOTS).fill('0.1');
  const drawings: Drawing[] = [];
  for (let key = 0; key < KEYS; key += 1) {
    // Keys come at any moment between two frames.
    await wait(150 + Math.random() * 50);
    const isLonger = key % 2 === 0;
    const texts = inTicket({ [MARGIN]: MARGINS[isLonger ? 1 : 0]! });
    drawings.push(
      await timeToFrame(page, 'keydown', texts, () => page.keyboard.press(isLonger ? '5' : 'Backspace')),
    );
  }
  return drawings;
};

const isNewOrder = (body: string | undefined): boolean =>
  ProtoOrvoMessage.decode(Buffer.from(body ?? '', 'base64')).payloadType ===
  ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ;

/** From the release of the button until the browser's network has the order, in milliseconds. */
const placeOrder = async (button: Locator): Promise<number> => {
  const page = button.page();
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  await browser.send('Network.enable');
  const sentAt = new Promise<number>((resolve) => {
    browser.on('Network.requestWillBeSent', ({ request, timestamp }) => {
      if (request.url.endsWith('/connector') && isNewOrder(request.postDataEntries?.[0]?.bytes))
        resolve(timestamp);
    });
  });
  const measuring = await page.evaluateHandle(() => ({
    release: new Promise<number>((resolve) =>
      addEventListener('pointerup', ({ timeStamp }) => resolve(timeStamp), { capture: true, once: true }),
    ),
  }));
  await button.click();
  const releasedAt = await measuring.evaluate(({ release }) => release);
  // The page counts from there, and the network by the same clock.
  const { NavigationStart } = await readMetrics(browser);
  const time = ((await sentAt) - NavigationStart!) * 1000 - releasedAt;
  await browser.detach();
  return time;
};

const summarise = (times: number[]) => ({ usual: median(times), slowest: Math.max(...times) });

/**
 * In milliseconds: from a tap to the whole ticket, and then, while prices run, from a press to the request and from a
 * key in the field for the size to its margin.
 */
export const measureTicket = async () => {
  const { page, ticket, openTicket, awaitEnd, setFaults, readBook, close } = await open();
  const openings: number[] = [];
  for (let round = 0; round <= ROUNDS; round += 1) {
    openings.push(await openTicket());
    await ticket.getByTestId('instrumentScreen.header.leftSide.backButton').click();
    await awaitEnd();
  }

  await setFaults({ pricesPerSecond: PRICES_PER_SECOND });
  const presses: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await openTicket();
    presses.push(await placeOrder(ticket.getByTestId(PLACE_ORDER)));
    await awaitEnd();
  }
  const { ledger } = await readBook();
  if (ledger.length !== ROUNDS) throw new Error(`${ledger.length} orders came of ${ROUNDS} presses`);

  await openTicket();
  const idlePercent = await measureIdle(ticket.getByTestId(/Price$/));
  const keys = await typeLots(page, ticket);
  await close();
  return {
    firstOpening: openings[0]!,
    opening: summarise(openings.slice(1)),
    press: summarise(presses),
    key: summarise(keys.map(({ milliseconds }) => milliseconds)),
    mostFramesToMargin: Math.max(...keys.map(({ frames }) => frames)),
    idlePercent,
  };
};
