import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

const BUTTON = 'portfolioScreen.overview.accountCard.switchAccounts.manageButton';

// An iPhone closes a page for the next one.
const android = test.skipIf(process.env.PHONE === 'ios');

android('a button that is pressed twice opens one page of the client area, and later another', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.press('homeScreen.accountSummary.label');
  await phone.press(BUTTON);
  await phone.seePage();
  // The app still takes touches while the system brings its browser.
  await phone.press(BUTTON);
  await expect.poll(() => phone.lines.join()).toContain('loading accounts');
  (await phone.seePage()).close();
  await phone.press(BUTTON);
  (await phone.seePage()).close();
  expect(phone.lines.filter((line) => line.includes('launchSCA'))).toEqual([]);
  await phone.stop();
});
