/*
 * Takes the connection away at awkward moments and checks that the app neither trades on an old
 * price nor waits forever for a log-in. `setFaults` makes the sandbox misbehave, and the order of
 * the steps decides what the app can know at each point.
 */
import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

test('whoever comes back buys at the price that the market has by now, and not before it is there', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  await phone.setBook({ balance: 100_000 });
  await phone.see('$100,000.00');
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.see('1.10020');
  await phone.press('instrumentScreen.buySellButtons.buy');

  phone.leave();
  await phone.pinPrice('EURUSD', 1.2, 1.2002);
  // Set before the app returns, so that it cannot get the new price yet and has to say that it is
  // reconnecting.
  await phone.setFaults({ refuseSockets: true });
  phone.comeBack();
  const place = 'instrumentScreen.quickTradeModal.placeOrderButton';
  await phone.see('Reconnecting…');
  await phone.setFaults({ refuseSockets: false });
  await phone.see('1.20020');
  await phone.press(place);
  await phone.see(/^Market order #\d+ filled/);
  const { ledger, positions } = await phone.readBook();
  // One order only, filled at the new buying price and not at the 1.1002 seen before.
  expect([ledger.length, positions[0]?.openPrice]).toEqual([1, 1.2002]);
  await phone.stop();
});

test('a log-in that nobody answers is given up, and can be tried again', async () => {
  const phone = await startPhone({ opensAccount: true, device: { notifications: 'granted' } });
  // Only the first request is late, so the second press of "Continue" gets its answer. What was
  // typed is still in the fields.
  await phone.setFaults({ services: { 'oauth/token': { lateMs: 60_000, times: 1 } } });
  await phone.press('Log in');
  await phone.type('Email', 'ann@sandbox.test');
  await phone.type('Password', 'sandbox');
  await phone.press('Continue');
  await phone.see(/^No network connection/);
  await phone.press('Continue');
  await phone.see('Main');
  await phone.stop();
});
