/*
 * Checks the account summary, the way sheets close and the path from the older Home to a full
 * market list. The first test sets a price and a book whose figures can be worked out beforehand,
 * then reads them from the page and hides them again. The others go into a sheet or a list and
 * back, and check that Home is still there. Each one runs in its own app.
 */
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const SLOW = { timeout: 10_000 };
const SUMMARY = 'homeScreen.accountSummary';
const WARNING = 'portfolioScreen.equityCardView.riskAlertView';

it('Home tells how the account stands, warns of a margin call, and hides all amounts but no warning in every tab', async () => {
  const { page, close, ...desk } = await startApp({ path: '/home', user: 'ann' });
  const summary = page.getByTestId(`${SUMMARY}.container`);
  // Both sides of the price equal the opening price of 1.1, so the position neither gains nor
  // loses by price, and the summary can be compared with the balance itself.
  await desk.pinPrice('EURUSD', 1.1, 1.1);
  const positions = [{ symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.1 }] as const;
  const { usedMargin } = await desk.setBook({ balance: 100_000, positions });
  await expect.poll(() => summary.innerText(), SLOW).toContain('$100,000.00');
  expect(await page.getByTestId(WARNING).count()).toBe(0);

  // The margin level is equity as a share of used margin. If that margin were 4,000, the balance
  // would become 3,600 and the level 90.0, low enough for the margin call.
  await desk.setBook({ balance: Math.round(usedMargin * 0.9), positions });
  await expect.poll(() => summary.innerText(), SLOW).toContain('90.0');
  await page.getByTestId(WARNING).getByText('Margin call', { exact: true }).waitFor();

  await page.getByRole('switch', { name: 'Private mode' }).click();
  expect(await summary.innerText()).not.toMatch(/\d/);
  // A locator is looked up anew at each use, so this one finds the warning on Home and later the
  // one in the Portfolio tab.
  const warning = page.getByTestId(WARNING).filter({ visible: true });
  await warning.getByText('Margin call', { exact: true }).waitFor();
  await page.getByTestId('bottomNavigation.buttons.portfolio').click();
  const card = page.getByTestId('portfolioScreen.tradesView.scrollView');
  await card.getByText('EURUSD').waitFor();
  // Only a dollar sign followed by a digit is refused here, as volumes and prices may stay
  // readable in private mode.
  expect(await card.innerText()).not.toMatch(/\$\d/);
  await warning.getByText('Margin call', { exact: true }).last().waitFor();
  await close();
});

it('a phone’s back button closes a sheet, and leaves the page below where it is', async () => {
  const { page, close } = await startApp({ path: '/home', user: 'ann' });
  // Browsers ask for a closing in the same way when Escape is pressed, unless the page has used the key.
  await page.evaluate(() => addEventListener('keydown', (event) => event.stopImmediatePropagation(), true));
  const sheet = page.getByRole('dialog', { name: 'Margin level' });
  // The second round needs the button on Home again, so it fails if the first Escape also left the
  // page or the sheet cannot be reopened.
  for (const _ of ['once', 'again']) {
    await page.getByRole('button', { name: 'Margin level' }).click();
    await sheet.waitFor();
    await page.keyboard.press('Escape');
    await sheet.waitFor({ state: 'detached' });
  }
  await close();
});

it('the older Home leads from the first markets of a kind to all of them, and back', async () => {
  const { page, close } = await startApp({
    path: '/home',
    user: 'ann',
    flags: { HOME_SCREEN_REDESIGN_2026_04: false, HOME_MARKET_WIDGET_2026_03: true },
  });
  const markets = page.getByTestId('homeScreen.marketData');
  await markets.getByRole('tab', { name: 'Forex' }).click();
  // The six links include the one named "View all forex", which lies inside the same block.
  await expect.poll(() => markets.getByRole('link').count(), SLOW).toBe(6);
  await markets.getByRole('link', { name: 'View all forex' }).click();
  await page.getByText('USDCAD').waitFor();
  const home = page.getByTestId('bottomNavigation.buttons.home');
  expect(await home.getAttribute('aria-selected')).toBe('true');
  await page.getByRole('button', { name: 'Go back' }).click();
  await markets.waitFor();
  await close();
});
