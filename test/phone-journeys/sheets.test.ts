import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

test('a tall sheet makes room for the keyboard, and stays below the status bar', async () => {
  const phone = await startPhone({ opensAccount: true });
  await phone.press('Sign up');
  await phone.press('registerCorScreen.countryInput');
  await phone.type('Search for a country', 'Ger');
  // Its button has come up from under the keyboard.
  await phone.locate('Confirm');
  const title = await phone.locate('Select a country');
  expect(title.y).toBeGreaterThan(phone.device.insets.top);

  await phone.press('Germany');
  await phone.press('Confirm');
  await phone.seeNothingOf('Select a country');
  await phone.see('Germany');
  await phone.stop();
});

test('a low sheet stands on the keyboard, field and button', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.press('Watchlist');
  await phone.press('Create watchlist');
  await phone.type('Watchlist name', 'Night Shift');
  await phone.press('Create');
  await phone.press('Add symbols');
  await phone.see('EURUSD');
  await phone.stop();
});

test('the first message of all lies above the keyboard', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press('instrumentScreen.lotInput.settingsButton');
  await phone.type('orderEntryScreen.lots.input', '0.02');
  await phone.setFaults({ loseNextRequest: '502' });
  await phone.press('orderEntryScreen.placeOrderButton');
  await phone.locate('We could not confirm your request');
  await phone.stop();
});

test('a sheet keeps to a screen that becomes lower, as when another app takes a part of it', async () => {
  const BUTTON = 'instrumentScreen.header.rightSide.settings';
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press(BUTTON);
  await phone.locate('Trade preferences');
  phone.resize({ height: 360 });
  await expect
    .poll(async () => (await phone.locate('Trade preferences')).y)
    .toBeGreaterThan(phone.device.insets.top);
  await phone.press('Cancel');
  await phone.locate(BUTTON);
  await phone.stop();
});

test('a sheet that is opened while its screen still slides in stays open', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press('priceAlerts.bell');
  await phone.press('priceAlerts.priceAlertScreen.priceAlertTypeButton');
  // By then the screen would have put the cursor into its first field.
  await new Promise((resolve) => setTimeout(resolve, 600));
  await phone.press('Notifies you every time the market reaches your price');
  await phone.see('Recurring');
  await phone.stop();
});
