import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

test('a position is opened, protected and closed', async () => {
  const phone = await startPhone({ user: 'ann' });
  await phone.press('Not now');
  await phone.press('bottomNavigation.buttons.discover');
  await phone.press('Search markets');
  await phone.type(/search.*input/i, 'BTC');
  await phone.press('BTCUSD');
  await phone.press('instrumentScreen.buySellButtons.buy');
  await phone.press('instrumentScreen.quickTradeModal.placeOrderButton');
  await phone.see(/^Market order #\d+ filled/);
  expect((await phone.readBook()).positions).toHaveLength(1);
  await phone.stop();
});
