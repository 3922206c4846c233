/*
 * Logs one user out and another in on the same phone, and looks for traces of the first in three
 * places: the texts on the screen, the phone's vault, and the sandbox's list of who gets
 * notifications. Each place is checked while Ann is logged in as well, so that the later absence
 * means something.
 */
import { expect, test } from 'vitest';
import { type Phone, startPhone } from '../phone/startPhone.ts';

/** Her name, her account's and its number. */
const OF_ANN = /\b(Ann|Main|5001)\b/;

/**
 * Returns right after the last press, so the caller has to wait for something of the signed-in
 * user.
 */
const logIn = async ({ press, type }: Phone, name: string) => {
  await press('Log in');
  await type('Email', `${name}@sandbox.test`);
  await type('Password', 'sandbox');
  await press('Continue');
};

test('a log-out leaves nothing of the user for the next one', async () => {
  const phone = await startPhone({ opensAccount: true, device: { notifications: 'granted' } });
  const readAll = () => phone.readTexts().join('\n');
  const openMenu = () => phone.press('homeScreen.appBar.profileButton');
  /** Whose notifications reach the phone. */
  const findOwners = async (): Promise<unknown[]> =>
    (await phone.sandboxRequest('GET', '/sandbox/push')).map(({ user }: { user?: string }) => user);

  /** The key to what a guest has typed says nothing of anybody. */
  const countSecrets = () =>
    [...phone.device.vault.keys()].filter((name) => !name.includes('encrypted-stores-key')).length;

  await logIn(phone, 'ann');
  await openMenu();
  await phone.see('Hi, Ann');
  // Shows that the pattern does find her, without which the negative checks below would be
  // worthless.
  expect(readAll()).toMatch(OF_ANN);
  expect(countSecrets()).toBe(1);
  await expect.poll(findOwners).toEqual(['ann@sandbox.test']);
  await phone.press('Log out');
  await phone.press('profileMenuScreen.logOutDialog.logOutButton');

  // The app has started anew.
  await phone.see('Sign up');
  expect(countSecrets()).toBe(0);
  // The phone is still registered, but for nobody.
  await expect.poll(findOwners).toEqual([undefined]);
  await logIn(phone, 'tara');
  // Waits for Tara's balance first, as an empty screen would also be free of Ann.
  await phone.see('$2,500.00');
  expect(readAll()).not.toMatch(OF_ANN);
  await openMenu();
  await phone.see('Hi, Tara');
  expect(readAll()).not.toMatch(OF_ANN);
  await phone.stop();
});
