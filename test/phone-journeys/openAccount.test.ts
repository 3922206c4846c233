import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { EXPERIENCE_QUESTIONS, MIA, QUIZ_ANSWERS, WORK_ANSWERS } from '../newClient.ts';
import { type Phone, startPhone } from '../phone/startPhone.ts';

/** Some forty questions take their time, as each takes no touch at first. */
const TIMEOUT_MS = 150_000;

const register = async ({ press, pressKey, type }: Phone) => {
  await press('Sign up');
  await press('Continue');
  await type('Email', MIA.email);
  await press('Continue');
  // By now the keyboard writes into the password.
  for (const key of MIA.password) {
    await wait(50);
    pressKey(key);
  }
  await press('Continue');
  await type('First name', MIA.firstName);
  await type('Last name', MIA.lastName);
  await press('Continue');
  await type('Date of birth day', '07');
  await type('Date of birth month', '03');
  await type('Date of birth year', '1990');
  await press('Continue');
  await type('Phone number', MIA.phoneNumber);
  await press('Continue');
  await press('registerNotificationsOptInScreen.continueButton');
};

const apply = async ({ press, type, see }: Phone) => {
  for (const field of ['countryOfNationalityInput', 'placeOfBirthInput']) {
    await press(`kycNationalityScreen.${field}`);
    await type('Search for a country', 'United King');
    await press('United Kingdom');
    await press('Confirm');
  }
  await press('Continue');
  await type('Search for your address', 'high');
  await press(/^18 High Street, Leeds/);
  await press('Continue');

  await press('account-type-Trader');
  for (const answer of WORK_ANSWERS) await press(answer);
  await press('Continue');
  for (const question of EXPERIENCE_QUESTIONS) {
    await see(question);
    await press('No');
  }
  for (const answer of QUIZ_ANSWERS) await press(answer);

  await press(/^I have read/);
  await press(/^I declare/);
  await press('Agree');
  await press('Continue');
  // A register confirms who she is.
  await press('Create account');
};

/** On the client area's page, which leads back to the app. */
const payIn = async ({ seePage, readPerson }: Phone, amount: string) => {
  const { url, close } = await seePage();
  const { origin, pathname, searchParams } = new URL(url);
  const [account] = (await readPerson(MIA.email)).accounts;
  const fields = { text1: searchParams.get('text1')!, login: account!.login, amount };
  await fetch(`${origin}${pathname}`, { method: 'POST', body: new URLSearchParams(fields) });
  close('zelvarin://done');
  return account!.login;
};

test(
  'a new client comes from the sign-up through every step to a first trade',
  async () => {
    const phone = await startPhone({ opensAccount: true, device: { notifications: 'granted' } });
    await register(phone);
    await apply(phone);
    await phone.see('We’re verifying your identity');
    await phone.approve(MIA.email);
    await phone.press('Fund account');
    const login = await payIn(phone, '250');
    await phone.see('$250.00');

    // A row leads nowhere until the instruments of the new account are known.
    const gold = 'Gold vs US Dollar';
    do {
      await phone.press(gold);
      await wait(1000);
    } while (phone.findAll(gold).length > 0);
    await phone.press('instrumentScreen.lotInput.settingsButton');
    await phone.press('orderEntryScreen.placeOrderButton');
    await phone.see(/^Market order #\d+ filled/);
    expect((await phone.readBook(login)).positions).toMatchObject([{ symbol: 'XAUUSD' }]);
    await phone.stop();
  },
  TIMEOUT_MS,
);
