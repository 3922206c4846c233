import { expect, it, vi } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';

const BUILD_MS = 300_000;

it(
  'the app starts from the scripts as the bundler writes them',
  async () => {
    vi.stubEnv('PLAIN_SCRIPTS', '1');
    vi.stubEnv('WEB_BUILD_NAME', 'plain');
    const { buildWeb } = await import('../../scripts/buildWeb.ts');
    await buildWeb();
    const { launchBrowser, startApp } = await import('../startApp.ts');
    const browser = await launchBrowser();

    const guest = await startApp(browser);
    expect(await guest.page.evaluate('screens')).toEqual([]);
    await guest.page.getByTestId(MARKET_CARD).getByText('%').first().waitFor();
    await guest.close();

    const client = await startApp(browser, { user: 'ann', path: '/home' });
    await client.page.getByTestId('homeScreen.accountSummary.equitySection').waitFor();
    await client.close();
    await browser.close();
  },
  BUILD_MS,
);
