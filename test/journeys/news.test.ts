/*
 * Journeys through the news of an instrument: going from article to article and back, trading with
 * one tap from within an article, and showing hostile content. openNews starts the app on an
 * instrument and opens the News tab, and openArticle goes from a card to the loaded article and
 * returns its title. The tests keep those titles to recognise the article they come back to.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { getToast } from '../getToast.ts';
import { startApp } from '../startApp.ts';

/**
 * Only what is visible counts, as the same test id may also be in the document on a screen that is
 * covered.
 */
const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getCards = (page: Page) => getPart(page, 'news.newsCard.touchable');
const getTitle = (page: Page) => getPart(page, 'news.articleModal.title');
const getBackButton = (page: Page) => page.getByRole('button', { name: 'Back' }).first();

const openNews = async (path: string, options?: object) => {
  const app = await startApp({ path, ...options });
  app.page.setDefaultTimeout(30_000);
  await app.page.getByRole('tab', { name: 'News' }).click();
  return app;
};

const openArticle = async (page: Page, index = 0): Promise<string> => {
  const card = getCards(page).nth(index);
  // Read before the click, so that the wait below proves that this card's article has opened, not
  // just some article.
  const title = await card.getByTestId('news.newsCard.title').innerText();
  await card.click();
  await getTitle(page).getByText(title).waitFor();
  await getPart(page, 'news.articleModal.html').waitFor();
  return title;
};

it('an article trades the instrument that it was opened from, and leads to others and back one by one', async () => {
  const { page, close } = await openNews('/instrument/GBPUSD', { user: 'ann' });
  const first = await openArticle(page, 1);
  await getPart(page, 'instrumentScreen.buySellButtons.buy').click();
  await page.getByTestId('orderEntryScreen.screen').getByText('GBPUSD').first().waitFor();
  await page.goBack();

  const second = await openArticle(page);
  await openArticle(page);
  // openArticle has already waited for the text, so the missing button is not just one still to be
  // drawn. An article reached through another offers no trade.
  expect(await getPart(page, 'instrumentScreen.buySellButtons.buy').count()).toBe(0);
  // Three articles lie on top of each other. Back from the third shows the second, then the first,
  // and one more press below leads to the list.
  for (const title of [second, first]) {
    await getBackButton(page).click();
    await getTitle(page).getByText(title).waitFor();
  }
  await getBackButton(page).click();
  await getPart(page, 'instrumentScreen.newsTab.list').waitFor();
  await close();
});

it('with one-tap trading a double tap in an article trades once, and the reader goes on and finds the trade', async () => {
  const { page, setBook, readBook, close } = await openNews('/instrument/GBPUSD', {
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
  });
  await setBook({ balance: 10_000 });
  const press = (id: string) => getPart(page, `instrumentScreen.${id}`).click();
  await press('header.rightSide.settings');
  await press('tradePreferences.oneTapTrading');
  await press('oneTapTrading.checkbox');
  await press('oneTapTrading.confirmButton');
  await getPart(page, 'instrumentScreen.oneTapTrading.confirmButton').waitFor({ state: 'detached' });
  // Until then a tap is taken for the second half of one on the sheet that has just gone.
  await page.waitForTimeout(600);
  await press('tradePreferences.confirmButton');

  const title = await openArticle(page);
  // Two clicks in quick succession, with one tap enough for an order. The ledger at the end must
  // hold a single trade.
  await getPart(page, 'instrumentScreen.buySellButtons.buy').dblclick();
  await getToast(page, /Market order #\d+ filled/).waitFor();
  // Goes one article deeper and back, to show that the trade has not disturbed the way through the
  // articles.
  await openArticle(page);
  await getBackButton(page).click();
  await getTitle(page).getByText(title).waitFor();
  await getBackButton(page).click();
  await page.getByRole('tab', { name: /Portfolio/ }).click();
  await page.getByRole('button', { name: /^Close position: Buy 0\.01 GBPUSD/ }).waitFor();
  // toMatchObject wants arrays of the same length, so a second entry would fail here even if it
  // were alike.
  expect((await readBook()).ledger).toMatchObject([{ fields: { symbol: 'GBPUSD', volume: 0.01 } }]);
  await close();
});

it('an article from a captured service can do nothing but be read', async () => {
  const { page, close } = await openNews('/instrument/EURUSD', { faults: { hostileNews: true } });
  await openArticle(page);
  const text = getPart(page, 'news.articleModal.html');
  await text.getByText('The last paragraph is harmless too').waitFor();
  // Clicks each part, so that a handler that got through into the page would run before the checks
  // below.
  for (const trap of ['The first paragraph', 'A link that runs', 'one in disguise', 'A cell']) {
    await text.getByText(trap).last().click();
  }
  expect(await text.innerText()).not.toContain('wasAttacked');
  expect(await page.evaluate('window.wasAttacked')).toBeUndefined();
  // The array has one entry, so just one link may remain in the text. The pattern also wants its
  // rel after the href.
  expect(await text.getByRole('link').evaluateAll((links) => links.map((link) => link.outerHTML))).toEqual([
    expect.stringMatching(/href="https:\/\/example\.com\/fine".*rel="noopener noreferrer"/),
  ]);
  await close();
});
