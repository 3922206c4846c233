/*
 * Checks how the app deals with the browser pages it opens for the client area and for payments:
 * how many there are, and where the link leads with which a page closes. `seePage` waits for a
 * page, while `findPage` looks at once, so a page's absence counts only after a pause.
 */
import { setTimeout as wait } from 'node:timers/promises';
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
  // Read last, so that the log covers all the presses above.
  expect(phone.lines.filter((line) => line.includes('launchSCA'))).toEqual([]);
  await phone.stop();
});

test('while somebody pays, a link leads on, and whatever else comes back leads nowhere and says nothing of success', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  // Starts from the deposit form. Each payment that leads nowhere ends there again, so the next
  // one can type its amount at once.
  const openPayment = async () => {
    await phone.type('quickDepositScreen.amountInput', '250');
    await phone.press('quickDepositScreen.confirmButton');
    return phone.seePage();
  };
  await phone.press('Deposit');
  // The scheme of a link may be written in either case, so both spellings must be treated alike.
  // The last page closes without an answer.
  for (const answer of ['zelvarin://withdrawal-done', 'ZELVARIN://withdrawal-done', undefined]) {
    (await openPayment()).close(answer);
    await phone.see('A deposit to account 5001 shows there once it has arrived');
    // A link to a withdrawal opens its page after a second.
    await wait(1500);
    expect(phone.findPage()).toBeUndefined();
  }
  // The counterpart to the loop: a link to a place within the app is followed even though it comes
  // back from a payment.
  (await openPayment()).close('zelvarin://Portfolio?tab=Orders');
  await phone.see('Cancel all orders');
  await phone.stop();
});
