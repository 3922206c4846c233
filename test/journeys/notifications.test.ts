/*
 * Follows notifications from a price crash to the card that opens the closed position, on the
 * active account and on another. open signs Ann in and adds two helpers: holdPosition must come
 * before crash, which drives the price down until the position is closed. A second crash needs
 * holdPosition again, as the first leaves neither the price nor the position as they were.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const BELL = 'appBarComponent.notificationButton';

const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getCards = (page: Page) => page.getByTestId(/\.notificationCard$/).filter({ visible: true });

/** Ann is at home, and can put her last money into one position. */
const open = async () => {
  const app = await startApp({ user: 'ann', path: '/' });
  const { page, pinPrice, setBook } = app;
  page.setDefaultTimeout(15_000);
  await getPart(page, BELL).waitFor();
  const holdPosition = async (login?: string) => {
    // Also undoes an earlier crash, which leaves the price at 1.06: the position must not start
    // out with a loss from before.
    await pinPrice('EURUSD', 1.1, 1.1002);
    const { positions } = await setBook(
      { balance: 1500, positions: [{ symbol: 'EURUSD', side: 'buy', volume: 0.3, openPrice: 1.1 }] },
      login,
    );
    // The events come by then, too.
    await getPart(page, 'homeScreen.portfolioWidget.positionRow.symbol.EURUSD').waitFor();
    // The tests look for this id on the details screen, to tell that the card opened this very
    // position.
    return positions[0]!.positionId;
  };
  /** A margin call, then the stop out. */
  const crash = async () => {
    // One step after the other. From the opening price of 1.1 the fall is 0.02 and then 0.04, so
    // the second step doubles the loss, and the call comes before the stop out.
    for (const price of [1.08, 1.06]) await pinPrice('EURUSD', price);
  };
  return { ...app, holdPosition, crash };
};

it('a price crash rings the bell, its card opens the closed position, and a switch keeps the next one out', async () => {
  const { page, holdPosition, crash, close } = await open();
  const positionId = await holdPosition();
  await crash();
  // A locator looks its element up at each use, so this one still serves after the reload below.
  const dot = getPart(page, `${BELL}.badge`);
  await dot.waitFor();
  await getPart(page, BELL).click();

  const stopOut = getCards(page).filter({ hasText: 'A stop out closed this position: Buy 0.3 EURUSD' });
  await stopOut.click();
  await page.getByText('Position ID').waitFor();
  await page.getByText(positionId, { exact: true }).waitFor();
  await page.goBack();
  await stopOut.waitFor();
  expect(await page.getByTestId(/\.svg-button\.badge$/).count()).toBe(0);

  await getPart(page, 'notificationScreen.header.right').click();
  const stopOutSwitch = getPart(page, 'notificationSettings.stopOut.name.switch');
  await stopOutSwitch.click();
  // The switch must be stored by then, as the page starts anew. The stop out of the first crash is
  // still in the list after it.
  await page.reload();
  await stopOut.waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await getPart(page, BELL).waitFor();
  // Cards that were seen before the reload must not ring the bell again.
  expect(await dot.count()).toBe(0);
  await holdPosition();
  await crash();
  await getPart(page, BELL).click();
  // The margin calls come all the same.
  await expect.poll(() => getCards(page).filter({ hasText: 'Margin call' }).count()).toBe(2);
  // Two margin calls show that news of the second crash has come. The one stop out is still that
  // of the first.
  expect(await stopOut.count()).toBe(1);
  await getPart(page, 'notificationScreen.header.right').click();
  expect(await stopOutSwitch.getAttribute('aria-checked')).toBe('false');
  await close();
});

const switchAccount = async (page: Page, login: string, tab: 'Live' | 'Demo') => {
  await getPart(page, 'homeScreen.accountSummary.label').click();
  await page.getByRole('tab', { name: tab }).press('Enter');
  await page.getByTestId(`default:${login}.accountCard`).getByRole('button', { name: 'Switch' }).click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  // Returns only after the switch is confirmed, so that what the caller does next happens on the
  // new account.
  await page.getByText(`Trading account ${login} is now your active account`).waitFor();
};

it('a card of another account asks for the switch, and then opens the position of that account', async () => {
  const { page, holdPosition, crash, close } = await open();
  await switchAccount(page, '5004', 'Demo');
  // Placed on 5004 while that is the active account. The switch to 5001 below then makes its card
  // one of another account.
  const positionId = await holdPosition('5004');
  await crash();
  await getPart(page, `${BELL}.badge`).waitFor();
  await switchAccount(page, '5001', 'Live');

  await getPart(page, BELL).click();
  await getCards(page).filter({ hasText: 'A stop out closed' }).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('Switch to account 5004 to continue.').waitFor();
  await sheet.getByRole('button', { name: 'Switch account' }).click();
  await page.getByText('Position ID').waitFor();
  // The id belongs to the position on 5004, so the sheet has led on to what the card was about and
  // not just switched the account.
  await page.getByText(positionId, { exact: true }).waitFor();
  // It names the account, too, until it has slid out.
  await sheet.waitFor({ state: 'detached' });
  await page.getByText('5004', { exact: true }).filter({ visible: true }).waitFor();
  await page.getByText('Trading account 5004 is now your active account').waitFor();
  await close();
});
