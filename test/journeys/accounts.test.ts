/*
 * Walks a client through the list of trading accounts in a real browser page: a login followed by
 * a switch, an expired account that must be left, and an account added from a popup. Each test
 * starts an app of its own, drives it through the shared locators and closes it as its last step.
 * A card is found by the account's login number, so the tab that holds the card has to be open
 * before it is looked for.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { logIn } from '../logIn.ts';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const flags = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };

const getList = (page: Page) => page.getByTestId('portfolioScreen.overview.accountCard.switchAccounts.modal');
const getCard = (page: Page, login: string) => page.getByTestId(`default:${login}.accountCard`);
const getConfirmButton = (page: Page) => page.getByTestId(/confirmActivation\.modal\.primary\.button$/);

const openList = (page: Page) => page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();

/** The active account's card is the one without a button. */
const expectActive = async (page: Page, login: string, balance: string) => {
  // The active card and its balance are one wait: until the card has lost its button, the filter
  // matches nothing.
  const card = getCard(page, login).filter({ hasNot: page.getByRole('button') });
  await card.getByText(balance, { exact: true }).waitFor();
};

it('a client logs in with a second factor and switches to the demo account, which stays the active one', async () => {
  const { page, address, close } = await startApp({ path: '/login', flags });
  let balanceCalls = 0;
  // The listener has to be there before the login, or the requests made on the way in would be
  // missed. For other addresses and requests without a body `type` is false or null, which the
  // strict comparison never takes for a payload type.
  page.on('request', (request) => {
    const body = request.url().endsWith('/connector') && request.postDataBuffer();
    const type = body && ProtoOrvoMessage.decode(body).payloadType;
    if (type === ProtoOrvoPayloadType.PAYLOAD_TYPE_ACCOUNT_FULL_REQ) balanceCalls += 1;
  });
  await logIn(page, 'otto');
  await page.goto(`${address}/profile`);
  await openList(page);
  await expectActive(page, '5011', '€7,902.14');
  // The non-digit in front keeps a balance such as 10.00 from passing, since its 0.00 follows a 1.
  expect(await getCard(page, '5013').innerText()).toMatch(/\D0\.00/);

  await page.getByRole('tab', { name: 'Demo' }).press('Enter');
  await getCard(page, '5012').getByRole('button', { name: 'Switch' }).press('Enter');
  await page.getByText('Trading account 5012 will become your active account.').waitFor();
  // Taken while the confirmation is still open, so that the pair below says two things: two full
  // requests up to here, and none added by the switch.
  const callsBefore = balanceCalls;
  await getConfirmButton(page).press('Enter');
  await page.getByText('Trading account 5012 is now your active account').waitFor();
  await getList(page).waitFor({ state: 'detached' });
  expect([callsBefore, balanceCalls]).toEqual([2, 2]);

  // The reload drops what the page held in memory, so the choice must have been kept elsewhere.
  await page.reload();
  await openList(page);
  await expectActive(page, '5012', '$48,731.60');
  // There is no other demo account, so the list begins with those that there are.
  await getCard(page, '5011').getByRole('button', { name: 'Switch' }).waitFor();
  await close();
});

it('a client whose account has expired gets on by switching, and only so', async () => {
  const { page, close } = await startApp({
    user: 'eve',
    flags: { ...flags, EXPIRED_ACCOUNT_2025_09: true },
  });
  const message = page.getByText('Account expired');
  const leaveSheet = async () => {
    await page.getByRole('button', { name: 'Switch account' }).click();
    await message.waitFor({ state: 'detached' });
  };
  await leaveSheet();
  // Closing the list without a switch has to bring the message back: the next `leaveSheet` can
  // only click if the sheet is there again.
  await getList(page).getByRole('button', { name: 'Close' }).click();
  await leaveSheet();

  await getCard(page, '5042').getByRole('button', { name: 'Switch' }).click();
  await getConfirmButton(page).click();
  await page.getByText('Trading account 5042 is now your active account').waitFor();
  // Nothing lies over the markets any more.
  await page.getByTestId('discoverScreen.profileButton').click();
  await page.getByText('Live #42').waitFor();
  // `count` does not wait, so it is read only after the profile has shown the new account.
  expect(await message.count()).toBe(0);
  await close();
});

it('an account that is made in the client area becomes the active one', async () => {
  const { page, close } = await startApp({ path: '/profile', user: 'ann', flags });
  await openList(page);
  await expectActive(page, '5001', '$12,480.35');
  await page.getByRole('tab', { name: 'Demo' }).click();
  // The wait starts before the click, because a popup that opened first would be missed.
  const opening = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Add trading account' }).click();
  await pressLast(await opening, 'Finish');

  // No switch is pressed here; the new account must have become active by itself.
  await expectActive(page, '6000', '$50,000.00');
  await page.getByRole('tab', { name: 'Live' }).click();
  await getCard(page, '5001').getByText('$12,480.35').waitFor();
  await close();
});
