/*
 * Follows the lists that open from Discover through changes around them: another account, a return
 * by keyboard, a long absence and a turned phone. Each test opens a list or its title, changes one
 * such thing and then reads what the page shows. Some timing runs inside the page itself, where no
 * round trip to the test can stretch it.
 */
import type { Locator } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

it("a list that is named after a choice in Discover stays with another account, and shows that account's", async () => {
  const { page, close } = await startApp({ user: 'ann' });
  await page.getByTestId('discoverScreen.popular.filters.Equity').click();
  await page.getByTestId('discoverScreen.popular.title').click();
  await page.getByText('Popular in category: Shares').waitFor();
  await page.getByRole('tab', { name: 'Portfolio' }).click();
  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByRole('button', { name: 'Switch' }).first().click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('is now your active account').waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Discover' }).click();
  // Nothing was chosen in Discover since the switch: the list left open as Shares must take its
  // new title and contents from the other account.
  await page.getByText('Popular in category: Forex').waitFor();
  await page.getByTestId('categorySymbolsList.list').getByText('GBPUSD_SB').waitFor();
  await close();
});

it('whoever comes back by keyboard and scrolls on at once stays there when the focus follows', async () => {
  const { page, close } = await startApp();
  const title = page.getByTestId('discoverScreen.popular.title');
  // Every try starts and ends in Discover, so the poll can repeat it until the focus does come
  // back.
  const comeBack = async () => {
    await title.press('Enter');
    await page.getByTestId('categorySymbolsList.list').waitFor();
    return title.evaluate(async (element) => {
      const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
      const feed = document.querySelector('[data-testid="discoverScreen.feed"]')!;
      history.back();
      await pause(250);
      feed.scrollBy(0, 2000);
      // The place is read after the scroll and compared after another 750 ms. A focus that scrolls
      // its element into view in that time would make the difference something other than 0.
      const place = feed.scrollTop;
      await pause(750);
      return [document.activeElement === element, feed.scrollTop - place];
    });
  };
  // What brings the focus back loads after the start.
  await expect.poll(comeBack, { timeout: 15_000 }).toEqual([true, 0]);
  await close();
});

it('whoever comes back after half an hour elsewhere in the app sees what rises by then', async () => {
  const { page, pinPrice, close } = await startApp();
  // Moves the page's clock on by 1,900,000 ms, which is 31 minutes 40 seconds. A second call wraps
  // the clock of the first, so the page is then 63 minutes 20 seconds ahead, and half an hour has
  // passed again.
  const spendTime = () =>
    page.evaluate(() => {
      const { now } = Date;
      Date.now = () => now() + 1_900_000;
    });
  // The cards must have loaded once before Discover is left; otherwise a first load would show the
  // new riser and prove nothing about coming back.
  await page
    .getByTestId(/^discoverScreen\.whatsMoving\.card\./)
    .first()
    .waitFor();
  await page.getByRole('tab', { name: 'Watchlist' }).click();
  await pinPrice('AUDNZD', 2);
  await spendTime();
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByTestId('discoverScreen.whatsMoving.card.AUDNZD').waitFor();

  await page.getByTestId('discoverScreen.whatsMoving.title').click();
  const list = page.getByTestId('categorySymbolsList.list');
  await list.getByText('AUDNZD').click();
  await pinPrice('EURCHF', 3);
  await spendTime();
  await page.getByTestId('instrumentScreen.header.leftSide.backButton').click();
  await list.getByText('EURCHF').waitFor();
  await close();
});

it('after a turn of the phone the titles stand over their columns, and each name is whole', async () => {
  const { page, close } = await startApp({
    path: '/markets/Forex',
    device: { viewport: { width: 844, height: 390 } },
  });
  const row = page.getByTestId('categorySymbolsList.symbolRow.rowView').first();
  await row.waitFor();
  await page.setViewportSize({ width: 320, height: 568 });

  // `boundingBox` gives null for an element that is not visible, so the row has to be there first.
  const readMiddle = async (place: Locator) => {
    const { x, width } = (await place.boundingBox())!;
    return Math.round(x + width / 2);
  };
  // Matches a text of nothing but digits around one point, such as 1.25. A sign or a percent mark
  // keeps the change column out.
  const prices = row.getByText(/^\d+\.\d+$/);
  const readColumns = async () => {
    const titles = ['Bid', 'Ask'].map((title) => readMiddle(page.getByText(title, { exact: true })));
    return Promise.all([...titles, readMiddle(prices.first()), readMiddle(prices.last())]);
  };
  // Both pairs are compared as text, for example "190,250" with "190,250". It is polled because
  // the layout may still be turning.
  await expect.poll(readColumns).toSatisfy(([bid, ask, ...below]) => String([bid, ask]) === String(below));
  // A text that is cut needs more width than its box shows. This is read only after the columns
  // have settled.
  const isCut = (text: Element) => text.scrollWidth > text.clientWidth;
  for (const text of [
    row.getByText(/ vs /),
    ...['Bid', 'Ask', 'Change'].map((title) => page.getByText(title, { exact: true })),
  ])
    expect(await text.evaluate(isCut)).toBe(false);
  await close();
});
