import { setTimeout as wait } from 'node:timers/promises';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle } from './measureIdle.ts';
import { measureLongestFrame } from './scrolling.ts';

const POSITIONS = 500;
const ROW = '[data-testid^="row."]';

/**
 * The portfolio with 500 open positions, whose profits the desk pushes twice a second: how idle the page is, and
 * its longest frame while a finger goes through all of them. Sorted by profit, every push reorders the rows too.
 */
export const measurePortfolio = async (sort: 'date' | 'profit') => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then, so every profit moves.
  const shift = TEST_MOMENT - Date.now();
  const { page, setBook, close } = await startApp({
    browser,
    path: '/portfolio',
    user: 'ann',
    world: { now: () => Date.now() + shift },
  });
  await setBook({ positions: POSITIONS });
  await page.getByText('99+').first().waitFor();
  if (sort === 'profit') {
    await page.getByTestId('portfolioScreen.tradesView.header.sorting.button').click();
    await page.getByText('Highest first').first().click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  await wait(3000);

  const idlePercent = await measureIdle(page.locator(ROW));
  const longestFrame = await measureLongestFrame(page.getByTestId('portfolioScreen.tradesView.scrollView'));
  await close();
  await browser.close();
  return { idlePercent, longestFrame };
};
