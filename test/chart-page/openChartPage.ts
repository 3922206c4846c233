import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { buildChartPage } from '../../scripts/buildChartPage.ts';
import type { MessageFromPage } from '../../src/chart-page/messages/MessageFromPage.ts';
import type { MessageToPage } from '../../src/chart-page/messages/MessageToPage.ts';
import { openPage } from '../startApp.ts';
import { TEST_TIME_ZONE } from '../testClock.ts';
import { chartThemes } from './chartThemes.ts';
import { inventBars } from './inventBars.ts';

type Options = {
  /** What the page is told once its chart exists, over 200 hourly bars in the light theme. `null` tells it nothing. */
  start?: MessageToPage | null;
  language?: string;
  /** The browser's time zone, size or touch screen. The frame fills the window. */
  device?: BrowserContextOptions;
  /** How the browser is left before the page opens. */
  prepare?: (page: Page) => Promise<unknown>;
};

const USUAL_START: MessageToPage = {
  chartTheme: chartThemes.light,
  chartType: 'candle',
  initialBars: inventBars(),
  periodicity: { period: 1, interval: 60, timeUnit: 'minute' },
  decimalPlaces: 5,
  hasMoreData: false,
};

const hostPage = (language: string) => `<!doctype html><html lang="en"><title>Host</title>
<meta name="viewport" content="width=device-width"><meta name="color-scheme" content="dark light">
<body style="margin: 0"><script>
  window.heard = [];
  addEventListener('message', ({ source, data }) => source === frames[0] && heard.push(JSON.parse(data)));
</script><iframe title="Chart" sandbox="allow-scripts" src="/chart.html#${language}"
  style="display: block; width: 100vw; height: 100vh; border: 0"></iframe>`;

let built: Promise<string> | undefined;

/** The chart page alone, in such a frame as the app gives it. `close` fails when the page has thrown. */
export const openChartPage = async ({ start = {}, language = 'en', device, prepare }: Options = {}) => {
  built ??= buildChartPage();
  const chartPage = await built;
  const server = createServer(({ url }, response) => {
    response.setHeader('Content-Type', 'text/html; charset=utf-8');
    response.end(url === '/chart.html' ? chartPage : hostPage(language));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { page, leave } = await openPage({
    viewport: { width: 386, height: 360 },
    locale: 'en-US',
    timezoneId: TEST_TIME_ZONE,
    ...device,
  });
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  await prepare?.(page);
  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/`);
  await page.waitForFunction('heard.some((message) => message.chartLoaded)');
  const frame = page.frames()[1]!;

  /** Until the page has drawn what it was told, and its answers are in. */
  const settle = async () => {
    await frame.evaluate(
      () =>
        new Promise((resolve) =>
          requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(resolve))),
        ),
    );
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  };
  const sendText = async (text: string) => {
    // The frame may run in another process, so the message travels apart from what the test asks there.
    await frame.evaluate(() => {
      Object.assign(window, {
        arrival: new Promise((arrive) => addEventListener('message', () => arrive(0))),
      });
    });
    await page.evaluate((data) => window.frames[0]!.postMessage(data, '*'), text);
    await frame.evaluate('arrival');
    await settle();
  };
  const send = (message: MessageToPage) => sendText(JSON.stringify(message));
  const readMessages = () => page.evaluate<MessageFromPage[]>('heard');

  if (start) await send({ ...USUAL_START, ...start });
  return {
    page,
    frame,
    send,
    sendText,
    settle,
    readMessages,
    /** The payloads of all messages of that name so far. */
    heard: async <Name extends keyof MessageFromPage>(name: Name) =>
      (await readMessages()).flatMap((message) => (name in message ? [message[name]!] : [])),
    close: async () => {
      await leave();
      server.close();
      if (errors.length > 0) throw new Error(`The chart page threw:\n${errors.join('\n')}`);
    },
  };
};

export type OpenChartPage = Awaited<ReturnType<typeof openChartPage>>;
