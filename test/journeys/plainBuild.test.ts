/*
 * Bundles the app with `PLAIN_SCRIPTS` set and starts that build twice, as a guest and as a
 * client, to see that prices and the account summary come up.
 */
import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { ROOT } from '../projects/resolveAs.ts';
import { startApp } from '../startApp.ts';

/**
 * Five minutes, as the limit covers the bundling as well as both visits.
 */
const BUILD_MS = 300_000;

it(
  'the app starts from the scripts as the bundler writes them',
  async () => {
    const env = { ...process.env, PLAIN_SCRIPTS: '1', WEB_BUILD_NAME: 'plain' };
    // A failing bundler rejects here, before any page is opened.
    await promisify(execFile)(process.execPath, ['scripts/bundleWeb.ts'], { cwd: ROOT, env });
    const build = join(ROOT, 'dist/plain');

    const guest = await startApp({ build });
    expect(await guest.page.evaluate('screens')).toEqual([]);
    await guest.page.getByTestId(MARKET_CARD).getByText('%').first().waitFor();
    await guest.close();

    const client = await startApp({ build, user: 'ann', path: '/home' });
    await client.page.getByTestId('homeScreen.accountSummary.equitySection').waitFor();
    await client.close();
  },
  BUILD_MS,
);
