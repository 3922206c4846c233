import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession, Locator, Page } from 'playwright-core';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle, readMetrics } from './measureIdle.ts';

const ROUNDS = 10;
const KEYS = 40;
const PRICES_PER_SECOND = 100;
const PAUSE_MS = 1000;

const LOTS = 'orderEntryScreen.lots.input';
const MARGIN = 'orderEntryScreen.marginDetails.marginRequired';
const PLACE_ORDER = 'orderEntryScreen.placeOrderButton';

type Texts = Record<string, RegExp>;

/** All parts that the ticket begins with, and what they say once they are done. */
const WHOLE_TICKET: Texts = {
  'instrumentScreen.buySellButtons.sellPrice': /\d/,
  'instrumentScreen.buySellButtons.buyPrice': /\d/,
  [LOTS]: /\d/,
  'orderEntryScreen.lotsSlider': /^/,
  [MARGIN]: /\d/,
  'sltpToggle.stopLoss.toggle.toggleSwitch': /^/,
  'sltpToggle.takeProfit.toggle.toggleSwitch': /^/,
  [PLACE_ORDER]: /\w/,
};

type Drawing = {
  milliseconds: number;
  /** Drawn since the event, with the one that has the texts. */
  frames: number;
};

/** From the next event of a kind until a frame has been drawn in which the ticket has these texts. */
const timeToFrame = async (
  page: Page,
  event: 'pointerup' | 'keydown',
  texts: Texts,
  act: () => Promise<unknown>,
): Promise<Drawing> => {
  const measuring = await page.evaluateHandle(
    ([type, expected]) => {
      const isShown = () => {
        const ticket = document.querySelector('[data-testid="orderEntryScreen.screen"]');
        return expected.every(([id, text]) => {
          const part = ticket?.querySelector(`[data-testid="${id}"]`);
          return (
            !!part?.clientHeight && text.test(part instanceof HTMLInputElement ? part.value : part.textContent!)
          );
        });
      };
      const measure = (resolve: (drawing: Drawing) => void, { timeStamp }: Event) => {
        let frames = 0;
        // A message that is sent while a frame is made arrives once it has been drawn.
        const { port1, port2 } = new MessageChannel();
        const awaitFrame = () => requestAnimationFrame(() => port2.postMessage(undefined));
        port1.onmessage = () => {
          frames += 1;
          if (isShown()) resolve({ milliseconds: performance.now() - timeStamp, frames });
          else awaitFrame();
        };
        awaitFrame();
      };
      return {
        drawing: new Promise<Drawing>((resolve) =>
          addEventListener(type, (happened) => measure(resolve, happened), { capture: true, once: true }),
        ),
      };
    },
    [event, Object.entries(texts)] as const,
  );
  await act();
  const drawing = await measuring.evaluate(({ drawing }) => drawing);
  await measuring.dispose();
  return drawing;
};

/** Ann on the screen of an instrument, with money enough for every order here. */
const open = async () => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then.
  const shift = TEST_MOMENT - Date.now();
  const app = await startApp(browser, {
    path: '/instrument/EURUSD',
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    world: { now: () => Date.now() + shift },
  });
  await app.setBook({ balance: 100_000 });
  const ticket = app.page.getByTestId('orderEntryScreen.screen');
  await app.page.getByTestId('chart.loading').waitFor({ state: 'detached' });
  // As long as a person looks at the chart.
  await wait(4000);
  return {
    ...app,
    ticket,
    openTicket: async () => {
      const button = app.page.getByTestId('instrumentScreen.lotInput.settingsButton');
      const drawing = await timeToFrame(app.page, 'pointerup', WHOLE_TICKET, () => button.click());
      // As long as a person reads it at least.
      await wait(PAUSE_MS);
      return drawing.milliseconds;
    },
    awaitEnd: async () => {
      await ticket.waitFor({ state: 'detached' });
      await wait(PAUSE_MS);
    },
    close: () => app.close().then(() => browser.close()),
  };
};

/** Types a digit and takes it away again, by turns. The price moves far less than the margin then does. */
const typeLots = async (page: Page, ticket: Locator): Promise<Drawing[]> => {
  const readMargin = async () => Number((await ticket.getByTestId(MARGIN).innerText()).replace(/[^\d.]/g, ''));
  await ticket.getByTestId(LOTS).fill('0.1');
  const drawings: Drawing[] = [];
  for (let key = 0; key < KEYS; key += 1) {
    // Keys come at any moment between two frames.
    await wait(150 + Math.random() * 50);
    const isLonger = key % 2 === 0;
    const margin = (await readMargin()) * (isLonger ? 1.5 : 1 / 1.5);
    const digits = new RegExp(`^\\D*${Math.floor(margin / 10)}`);
    const press = () => page.keyboard.press(isLonger ? '5' : 'Backspace');
    drawings.push(await timeToFrame(page, 'keydown', { [MARGIN]: digits }, press));
  }
  return drawings;
};

const isNewOrder = (body: string | undefined): boolean =>
  ProtoOrvoMessage.decode(Buffer.from(body ?? '', 'base64')).payloadType ===
  ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ;

/** From the release of the button until the browser's network has the order, in milliseconds. */
const placeOrder = async (button: Locator, browser: CDPSession): Promise<number> => {
  const sentAt = new Promise<number>((resolve) => {
    browser.on('Network.requestWillBeSent', ({ request, timestamp }) => {
      if (request.url.endsWith('/connector') && isNewOrder(request.postDataEntries?.[0]?.bytes))
        resolve(timestamp);
    });
  });
  const measuring = await button.page().evaluateHandle(() => ({
    release: new Promise<number>((resolve) =>
      addEventListener('pointerup', ({ timeStamp }) => resolve(timeStamp), { capture: true, once: true }),
    ),
  }));
  await button.click();
  const releasedAt = await measuring.evaluate(({ release }) => release);
  // The page counts from there, and the network by the same clock.
  const { NavigationStart } = await readMetrics(browser);
  return ((await sentAt) - NavigationStart!) * 1000 - releasedAt;
};

/** From a tap to the whole ticket, from a key to its margin and from a press to the request. */
export const measureTicket = async () => {
  const { page, ticket, openTicket, awaitEnd, setFaults, readBook, close } = await open();
  const openings: number[] = [];
  for (let round = 0; round <= ROUNDS; round += 1) {
    openings.push(await openTicket());
    await ticket.getByTestId('instrumentScreen.header.leftSide.backButton').click();
    await awaitEnd();
  }

  await setFaults({ pricesPerSecond: PRICES_PER_SECOND });
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  await browser.send('Network.enable');
  const presses: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await openTicket();
    presses.push(await placeOrder(ticket.getByTestId(PLACE_ORDER), browser));
    await awaitEnd();
  }
  const { ledger } = await readBook();
  if (ledger.length !== ROUNDS) throw new Error(`${ledger.length} orders came of ${ROUNDS} presses`);
  await browser.detach();

  await openTicket();
  const idlePercent = await measureIdle(ticket.getByTestId(/Price$/));
  const keys = await typeLots(page, ticket);
  await close();
  return { openings, presses, keys, idlePercent };
};
