/*
 * Presses the phone's back button and checks that each press takes away one layer of the app and
 * no more. `goBackTo` joins a press to the wait for a control of the layer beneath, and the tests
 * chain such calls, so each press relies on the state that the one before has left.
 */
import { expect, test } from 'vitest';
import { type Phone, startPhone } from '../phone/startPhone.ts';

const HOME = 'homeScreen.appBar.searchInput';
const INSTRUMENT = 'instrumentScreen.lotInput.settingsButton';

/** The control lies on top again. What else went with the press is missed at the next one. */
const goBackTo = async ({ goBack, locate }: Phone, control: string) => {
  goBack();
  await locate(control);
};

// iPhones have no such button.
const android = test.skipIf(process.env.PHONE === 'ios');

android('the back button closes what lies on top, one after the other, and at last the app', async () => {
  // With the flag off, the profile button opens the older menu, which the steps near the end
  // expect.
  const phone = await startPhone({ user: 'ann', flags: { PROFILE_MENU_REDESIGN_2026_07: false } });
  await phone.locate('Never miss a price');
  await goBackTo(phone, HOME);
  await phone.press('Watchlist');
  await phone.locate('Create watchlist');
  await goBackTo(phone, HOME);

  await phone.press('Gold vs US Dollar');
  await phone.press('chart.options.expand.button');
  // The chart must have taken the whole screen before the next press, which is meant to close the
  // chart and not the instrument.
  await phone.seeNothingOf('Overview');
  await goBackTo(phone, INSTRUMENT);
  await phone.press(INSTRUMENT);
  await phone.press('Margin required');
  await phone.locate('Margin rate');
  // Home, instrument, order entry and margin details now lie on one another, so three presses lead
  // home.
  await goBackTo(phone, 'orderEntryScreen.placeOrderButton');
  await goBackTo(phone, INSTRUMENT);
  await goBackTo(phone, HOME);

  // The older menu is a drawer.
  await phone.press('homeScreen.appBar.profileButton');
  await phone.locate('Switch account');
  phone.loseNetwork();
  await phone.locate('Internet connection lost');
  // The notice about the connection lies over the drawer and goes first. The drawer stays open.
  await goBackTo(phone, 'Switch account');
  phone.findNetwork();
  await goBackTo(phone, HOME);
  phone.goBack();
  // Nothing is left to close, so this press sends the app to the background.
  expect(phone.device.appState).toBe('background');
  await phone.stop();
});

android(
  'the back button leads from a legal document to the application, which it leaves after a question',
  async () => {
    const phone = await startPhone({
      opensAccount: true,
      user: 'hugo',
      device: { notifications: 'granted' },
    });
    // With these two parts verified, the application goes on at its legal documents.
    await phone.changePerson('hugo', { parts: { tradingExperience: 'verified', quiz: 'verified' } });
    await phone.press('Complete application');
    await phone.press('Client agreement');
    await phone.seeNothingOf('Terms and conditions');
    await goBackTo(phone, 'Risk disclosure notice');
    await goBackTo(phone, 'Need a break?');
    // Back also closes the question itself, so the two presses alternate between asking and
    // staying.
    await goBackTo(phone, 'Risk disclosure notice');
    await goBackTo(phone, 'Need a break?');
    await phone.press('Save and exit');
    await phone.locate(HOME);
    await phone.stop();
  },
);
