/*
 * Checks what the app withholds while it is locked or too old, and what it makes up for
 * afterwards. The tests send links and notifications at a moment when they must not be followed,
 * wait longer than the app would need to follow them, and then look for a page. `isRecognised`
 * decides whether the phone accepts the person who unlocks.
 */
import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

const UNLOCK = 'Unlock Zelvarin';

test('a locked app leaves nothing to press and follows no link, and its owner misses nothing', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press('instrumentScreen.buySellButtons.buy');
  // Holds the order back for four seconds, so that the app can end before the result is known.
  await phone.setFaults({ deliverNextAfterMs: 4000 });
  await phone.press('instrumentScreen.quickTradeModal.placeOrderButton');
  // The order is on its way when the app ends.
  await phone.see(/could not confirm/);
  await phone.restart({ isRecognised: false });
  await phone.see(UNLOCK);
  phone.tapNotification({ deeplink: 'zelvarin://Portfolio?tab=Orders' });
  phone.openLink('zelvarin://withdraw');
  // The order is looked up in the sandbox, because the locked screen may tell nothing of it.
  await expect.poll(async () => (await phone.readBook()).ledger.length, { timeout: 10_000 }).toBe(1);
  // A withdrawal opens a second after its link.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(phone.findPage()).toBeUndefined();
  // Compares the whole screen, so any further text beside the button fails the test.
  expect(phone.readTexts()).toEqual([UNLOCK]);
  // Another finger.
  await phone.press(UNLOCK);
  await phone.see(UNLOCK);

  phone.device.isRecognised = true;
  await phone.press(UNLOCK);
  // What came during the lock is made up for: first the news of the order, then the page for the
  // withdrawal.
  await phone.see(/^Market order #\d+ filled/);
  (await phone.seePage()).close();
  await phone.stop();
});

test.runIf(process.env.PHONE === 'ios')(
  'who denies the app their face can still end its lock, and is led to where it is allowed',
  async () => {
    const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
    await phone.see('Free margin');
    await phone.restart({ allowsFaceId: false });
    await phone.press('Open profile menu');
    await phone.press('Settings');
    const lock = 'profileMenuSettingsScreen.security.actions.biometrics.switch';
    const readStatus = () => phone.device.files.get('biometrics-store')?.get('biometrics-key');
    // The lock is still switched on, yet the menu could be opened although the app may not use the
    // face.
    expect(readStatus()).toContain('ON');
    await phone.press(lock);
    await expect.poll(readStatus).toContain('OFF');
    // Switching it on again needs the permission, so the app offers the way to the phone's
    // settings.
    await phone.press(lock);
    await phone.press('Phone Settings');
    expect(phone.device.opened).toEqual(['settings:']);
    await phone.stop();
  },
);

test('a retired build follows no link', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.see('Search markets');
  // The service that tells the lowest version still allowed fails in the next line, so the stored
  // value decides, and this build lies below it.
  phone.device.files.set('min-version', new Map([['min-version', '2']]));
  await phone.disturbServices({ 'version-update': { status: 503 } });
  await phone.restart({ launchLink: 'zelvarin://withdraw' });
  await phone.see('Update now');
  phone.openLink('zelvarin://withdraw');
  // Longer than the second after which a withdrawal would open its page.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(phone.findPage()).toBeUndefined();
  await phone.stop();
});

test('a retired build that a link has started asks no guest to log in', async () => {
  const phone = await startPhone({ world: { flags: 'production' } });
  await phone.see('Log in');
  phone.device.files.set('min-version', new Map([['min-version', '2']]));
  await phone.disturbServices({ 'version-update': { status: 503 } });
  await phone.restart({ launchLink: 'zelvarin://Portfolio' });
  await phone.see('Update now');
  // Leaves a log-in page the time to appear, since its absence would prove nothing at once.
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(phone.findPage()).toBeUndefined();
  await phone.stop();
});
