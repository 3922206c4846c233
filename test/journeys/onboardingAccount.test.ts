/*
 * Opens live and demo accounts through the last step of the application, with double presses, lost
 * replies and reloads on the way. startApplication brings Hugo to that step by marking his other
 * answers as verified, while register takes Anna through the whole sign-up first. Counters on the
 * page's requests and readPerson on the client area's side together show that one intention leads
 * to one account. Dora starts with a demo account and goes on to fund a live one.
 */
import type { Locator, Page, Route } from 'playwright-core';
import { expect, it } from 'vitest';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const IDS = 'sca.onboarding.createTradingAccount';
const PREFERENCES = 'api/verification/preferences';
const ANNA = 'anna@sandbox.test';
/**
 * Marked as verified for Hugo and Anna alike, so that choosing the account is what is left for
 * them to do.
 */
const ANSWERED = {
  tradingExperience: 'verified',
  quiz: 'verified',
  legal: 'verified',
  id: 'verified',
} as const;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const openApplication = (page: Page) => page.getByTestId('homeScreen.accountStatusWidget.ctaButton').click();
const getButton = (page: Page) => page.getByTestId(`${IDS}.continueButton`);

/** As an impatient finger does it, before anything is drawn again. */
const pressTwice = async (control: Locator) => {
  // A trial click waits until the button could be clicked, but does not click it. The clicks below
  // skip those checks.
  await control.click({ trial: true });
  // Both clicks run in one go inside the page. Two clicks sent by Playwright would leave time to
  // draw a disabled button between them.
  await control.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
};

/**
 * Counts from the moment of the call, so it has to come before the press in question. It returns a
 * function because the number goes on growing.
 */
const countRequests = (page: Page, method: string, path: string) => {
  let count = 0;
  page.on('request', (request) => {
    // Requests that are later aborted count too, as the event comes when they are sent. The
    // address must end with the path, so one with a query is not counted.
    if (request.method() === method && request.url().endsWith(path)) count += 1;
  });
  return () => count;
};

/** Hugo has answered everything else, and has no account yet. */
const startApplication = async () => {
  const app = await startApp({ opensAccount: true, user: 'hugo', path: '/home' });
  await app.changePerson('hugo', { parts: ANSWERED });
  await openApplication(app.page);
  return app;
};

it('the account gets the type and currency that are on screen, once', async () => {
  const { page, readPerson, setFaults, close } = await startApplication();
  const countPreferences = countRequests(page, 'PUT', PREFERENCES);
  const currency = page.getByTestId(`${IDS}.currency.input`);
  const choose = async (name: string) => {
    await currency.press('Enter');
    await page.getByRole('dialog').getByRole('radio', { name }).press('Enter');
  };
  await choose('AUD');
  await currency.getByText('AUD').waitFor();

  // The other type is not kept in Australian dollars.
  await page.getByTestId(`${IDS}.accountType.accountTypeItem.Ambrel`).focus();
  // From Ambrel the arrow leads to the other type, Kestrin, which is the one the account has at
  // the end.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  // AUD is dropped with the change of type, and the button stays disabled until another currency
  // is chosen.
  await currency.getByText('Select trading currency').waitFor();
  expect(await getButton(page).isDisabled()).toBe(true);
  await choose('GBP');

  // What has been chosen outlives a reload and a failure.
  await page.reload();
  await openApplication(page);
  await currency.getByText('GBP').waitFor();
  // The preferences arrive, and then the client area is gone.
  const loseReply = async (route: Route) => {
    // The order matters: the request really reaches the client area, then the client area starts
    // to fail, and only then does the page learn that its reply is lost. Whatever it asks next
    // fails too.
    await route.fetch();
    await setFaults({ services: { 'api/users/me': { status: 503 } } });
    await route.abort();
  };
  // Catches the first such request alone; a second one would get through and be counted.
  await page.route(`**/${PREFERENCES}`, loseReply, { times: 1 });
  await pressTwice(getButton(page));
  await page.getByText('No network connection').waitFor();
  await setFaults({ services: false });
  await getButton(page).click();
  await page.getByText('We’re verifying your identity').waitFor();
  // Covers the double press as well as the press after the failure. The app has to go on from the
  // preferences that had arrived, without sending them again.
  expect(countPreferences()).toBe(1);
  const { accounts } = await readPerson('hugo');
  // Exactly one account, with the type from the keyboard and the currency chosen after AUD was
  // dropped.
  expect(accounts).toMatchObject([
    { accountType: 'Kestrin', currency: 'GBP', leverage: '100', isTemporary: true },
  ]);

  await press(page, 'Create demo account');
  await getButton(page).click();
  await page.getByText('$50,000.00').first().waitFor();
  await close();
});

/** Anna registers, and says where she comes from. The client area knows the rest by then. */
const register = async () => {
  const app = await startApp({ opensAccount: true });
  const { page } = app;
  const enter = async (label: string, text: string) => {
    // Enter leads from one field to the next, and typing before the focus has moved would put the
    // text into the wrong one.
    await page.getByRole('textbox', { name: label, exact: true }).and(page.locator(':focus')).waitFor();
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  };
  await press(page, 'Sign up');
  await press(page, 'Continue');
  await enter('Email', ANNA);
  await enter('Password', 'Secret-12');
  await enter('First name', 'Anna');
  await enter('Last name', 'Meier');
  // Typed in one run, as 05, 11 and 1990, with Enter after the last digit.
  await enter('Date of birth day', '05111990');
  await enter('Phone number', '2079460958');
  await page.getByTestId('registerNotificationsOptInScreen.continueButton').click();
  for (const field of ['countryOfNationalityInput', 'placeOfBirthInput']) {
    await page.getByTestId(`kycNationalityScreen.${field}`).click();
    const picker = page.getByRole('dialog');
    await picker.getByRole('textbox').fill('United Kingdom');
    await picker.getByRole('radio', { name: 'United Kingdom', exact: true }).click();
    await picker.getByRole('button', { name: 'Confirm' }).click();
  }
  // Has to be done before the Continue below, which then leads past the answered parts to the
  // account.
  await app.changePerson(ANNA, {
    parts: { personal: 'verified', employmentAndIncome: 'verified', ...ANSWERED },
  });
  await press(page, 'Continue');
  return app;
};

it('a new client who begins with a demo account lands on Home with it, also once a live one is approved', async () => {
  const { page, approve, readPerson, setFaults, close } = await register();
  const countDemos = countRequests(page, 'POST', 'api/accounts/demo');
  const currency = page.getByTestId(`${IDS}.currency.input`);
  await currency.waitFor();
  await page.getByTestId('onboarding.header.rightIcon').click();
  await press(page, 'Create demo account');
  // The forms for the live and the demo account share their test ids. Without this wait the next
  // click could still hit the live one.
  await currency.waitFor({ state: 'detached' });
  await page.getByTestId(`${IDS}.accountType.accountTypeItem.Kestrin`).click();
  // The reply to the one POST is lost as a 502, and yet the new account must turn up, with no
  // second POST.
  await setFaults({ services: { 'api/accounts/demo': { method: 'POST', lostReply: '502', times: 1 } } });
  await pressTwice(getButton(page));
  await page.getByText('$50,000.00').first().waitFor();
  expect(new URL(page.url()).pathname).toBe('/home');
  // One request and one account: neither the double press nor the failed reply has led to another.
  expect([countDemos(), (await readPerson(ANNA)).accounts]).toMatchObject([
    1,
    [{ accountType: 'Kestrin', currency: 'USD', leverage: '200' }],
  ]);

  await openApplication(page);
  await currency.waitFor();
  await getButton(page).click();
  await page.getByText('We’re verifying your identity').waitFor();
  // The demo account from before and the live one just applied for.
  expect((await readPerson(ANNA)).accounts).toHaveLength(2);

  await approve(ANNA);
  await page.reload();
  // The demo balance shows that the approval and the reload have not moved her to the live
  // account.
  await page.getByText('$50,000.00').first().waitFor();
  await close();
});

it('a demo trader who opens and funds a live account is on it, and finds the other from the list', async () => {
  const { page, close } = await startApp({ opensAccount: true, user: 'dora', path: '/home' });
  const openList = () => page.getByTestId('homeScreen.accountSummary.label').click();
  await openApplication(page);
  await getButton(page).click();
  // Started before the press and awaited after it; a popup that opens before anyone listens would
  // be missed.
  const paying = page.waitForEvent('popup');
  await press(page, 'Deposit');
  const deposit = await paying;
  await deposit.getByLabel('Amount').fill('250');
  await pressLast(deposit, 'Finish');
  await page.getByText('A deposit to account 6000 shows there once it has arrived').waitFor();
  // The deposit is visible without a switch of account by hand, so she is on the live account 6000
  // already.
  await page.getByText('$250.00').first().waitFor();

  // Back on the only demo account, the list shows the live one.
  await openList();
  await page.getByRole('tab', { name: 'Demo' }).click();
  await page.getByTestId('default:5091.accountCard').getByRole('button', { name: 'Switch' }).click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('Trading account 5091 is now your active account').waitFor();
  await page.getByText('$50,000.00').first().waitFor();
  await openList();
  // Account 5091 is active now, so this balance comes from the list and not from the summary of
  // the active account.
  await page.getByTestId('default:6000.accountCard').getByText('$250.00').waitFor();
  await close();
});
