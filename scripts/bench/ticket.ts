import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle } from './measureIdle.ts';
import { median } from './median.ts';

const OPENINGS = 10;
const ORDERS = 10;
const PRICES_PER_SECOND = 100;
const PAUSE_MS = 1000;

const LOTS = 'orderEntryScreen.lots.input';
const PLACE_ORDER = 'orderEntryScreen.placeOrderButton';
const MARGIN = 'orderEntryScreen.marginDetails.marginRequired';

/** What has to be on screen, and what it has to say. */
const WHOLE_TICKET = {
  'instrumentScreen.buySellButtons.buyPrice': /\d\.\d/,
  'instrumentScreen.buySellButtons.sellPrice': /\d\.\d/,
  [LOTS]: /\d/,
  [MARGIN]: /\d/,
  'orderEntryScreen.lotsSlider': /^/,
  'sltpToggle.stopLoss.toggle.toggleSwitch': /^/,
  'sltpToggle.takeProfit.toggle.toggleSwitch': /^/,
  [PLACE_ORDER]: /\w/,
};

type Expected = Record<string, RegExp>;
type Drawing = { milliseconds: number; frames: number };

/** From the next event of a kind until a frame has been drawn in which the ticket shows what is expected. */
const timeToFrame = async (
  page: Page,
  type: string,
  expected: Expected,
  act: () => Promise<unknown>,
): Promise<Drawing> => {
  const measuring = await page.evaluateHandle(
    ([event, texts]) => {
      const isShown = () => {
        const ticket = document.querySelector('[data-testid="orderEntryScreen.screen"]');
        return texts.every(([id, pattern]) => {
          const part = ticket?.querySelector(`[data-testid="${id}"]`);
          const text = part instanceof HTMLInputElement ? part.value : part?.textContent;
          return part?.checkVisibility() && part.clientHeight > 0 && pattern.test(text ?? '');
        });
      };
      const drawing = new Promise<Drawing>((resolve) => {
        const measure = ({ timeStamp }: Event) => {
          let frames = 0;
          // A message that a frame sends itself arrives once the frame has been drawn.
          const { port1, port2 } = new MessageChannel();
          const nextFrame = () => requestAnimationFrame(() => port2.postMessage(undefined));
          port1.onmessage = () => {
            frames += 1;
            if (isShown()) resolve({ milliseconds: performance.now() - timeStamp, frames });
            else nextFrame();
          };
          nextFrame();
        };
        addEventListener(event, measure, { capture: true, once: true });
      });
      return { drawing };
    },
    [type, Object.entries(expected)] as const,
  );
  await act();
  const drawing = await measuring.evaluate(({ drawing }) => drawing);
  await measuring.dispose();
  return drawing;
};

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
  await app.page.getByTestId('chart.loading').waitFor({ state: 'detached' });
  await wait(4000);
  return { ...app, close: () => app.close().then(() => browser.close()) };
};

const openTicket = (page: Page): Promise<Drawing> =>
  timeToFrame(page, 'pointerup', WHOLE_TICKET, () =>
    page.getByTestId('instrumentScreen.lotInput.settingsButton').click(),
  );

const waitUntilClosed = async (page: Page) => {
  await page.getByTestId('orderEntryScreen.screen').waitFor({ state: 'detached' });
  await wait(PAUSE_MS);
};
