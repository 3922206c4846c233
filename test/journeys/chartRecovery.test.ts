/*
 * Checks that the chart recovers when its page fails to load, when its frame reloads and when the
 * candle data is damaged. `expectCandles` is the common measure: more than ten candles drawn, no
 * loading sign and no error text.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { readChart } from '../readChart.ts';
import { startApp } from '../startApp.ts';

const path = '/instrument/XAUUSD';
const CHART_PAGE = /chart\.html/;

/**
 * Looked up by address on every call, since there may be no frame yet.
 */
const findFrame = (page: Page) => page.frames().find((frame) => CHART_PAGE.test(frame.url()));

const expectCandles = async (page: Page) => {
  const countCandles = async () => {
    const frame = findFrame(page);
    // Reading a frame that is still loading or being replaced throws. That counts as no candles,
    // so the poll tries again.
    const chart = frame && (await readChart(frame).catch(() => undefined));
    return chart?.candles.length ?? 0;
  };
  await expect.poll(countCandles, { timeout: 15_000 }).toBeGreaterThan(10);
  await page.getByTestId('chart.loading').waitFor({ state: 'detached' });
  expect(await page.getByText('Chart unavailable').count()).toBe(0);
};

it('a chart whose page does not come says so, is drawn at another try, and again after its frame was reloaded', async () => {
  const { page, close } = await startApp({
    path,
    // The failing route has to be in place before the chart's page is first asked for.
    prepare: (page) => page.route(CHART_PAGE, (route) => route.fulfill({ status: 502, body: '' })),
  });
  await page.getByText('Chart unavailable').waitFor({ timeout: 12_000 });
  await page.unroute(CHART_PAGE);
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expectCandles(page);

  const frame = findFrame(page)!;
  const reloaded = page.waitForEvent('framenavigated', (navigated) => navigated === frame);
  // The timer lets `evaluate` return before the reload destroys the context it runs in. The wait
  // for the navigation has already begun by then.
  await frame.evaluate(() => setTimeout(() => location.reload()));
  await reloaded;
  await expectCandles(page);
  await close();
});

it('candles that are missing, unsorted, doubled or zero are drawn all the same', async () => {
  const { page, setFaults, close } = await startApp({ path });
  for (const candles of ['missing', 'unsorted', 'doubled', 'zero']) {
    await setFaults({ candles });
    await page.reload();
    await expectCandles(page);
  }
  await close();
});
