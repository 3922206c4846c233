import { expect, test } from 'vitest';
import { findBookFaults } from '../findBookFaults.ts';
import { startPhone } from '../phone/startPhone.ts';
import { readChart } from '../readChart.ts';

test('an instrument is found and bought with one press and by a ticket, its position protected and closed', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  await phone.setBook({ balance: 100_000 });
  await phone.see('$100,000.00');
  await phone.press('Search markets');
  await phone.type(/search.*input/i, 'EURUSD');
  await phone.press('EURUSD');
  const chart = (await phone.seeWebView()).mainFrame();
  await phone.seeNothingOf('chart.loading');
  await expect.poll(() => readChart(chart)).toMatchObject({ livePrice: '1.10000' });
  expect((await readChart(chart)).candles.length).toBeGreaterThan(10);

  await phone.press('instrumentScreen.buySellButtons.buy');
  // Nobody had to scroll to the button.
  expect((await phone.see('instrumentScreen.overview')).view.offset?.y ?? 0).toBe(0);
  await phone.press('instrumentScreen.quickTradeModal.placeOrderButton');
  await phone.see(/^Market order #\d+ filled/);
  await phone.press('instrumentScreen.lotInput.settingsButton');
  await phone.type('orderEntryScreen.lots.input', '0.5');
  await phone.press('sltpToggle.stopLoss.toggle.toggleSwitch');
  await phone.type('sltpToggle.stopLoss.priceTab.numericStepper.input', '1.08');
  await phone.press('orderEntryScreen.placeOrderButton');
  await phone.see(/^Your stop loss .* was placed/);
  const { positions } = await phone.readBook();
  expect(positions).toMatchObject([
    { volume: 0.01, openPrice: 1.1002 },
    { volume: 0.5, openPrice: 1.1002, stopLoss: { stopPrice: 1.08 } },
  ]);

  await phone.press('bottomNavigation.buttons.portfolio');
  await phone.press(`row.${positions[1]!.positionId}`);
  await phone.press('managePositionScreen.tabs.option.Manage risk');
  await phone.type('sltpToggle.stopLoss.priceTab.numericStepper.input', '1.09');
  await phone.press('managePositionScreen.updateButton');
  await phone.see(/stop loss .* was modified/);
  expect((await phone.readBook()).positions[1]).toMatchObject({ stopLoss: { stopPrice: 1.09 } });

  await phone.pinPrice('EURUSD', 1.11, 1.1102);
  await phone.press('managePositionScreen.tabs.option.Close position');
  await phone.see('+$490.00');
  await phone.press('managePositionScreen.closeButton');
  await phone.see('P&L: +$490.00');
  const book = await phone.readBook();
  expect(book.positions).toMatchObject([{ volume: 0.01 }]);
  expect(book.ledger.map(({ call, outcome }) => `${call} ${outcome}`)).toEqual([
    'placeOrder executed',
    'placeOrder executed',
    'modifyOrder executed',
    'closePosition executed',
  ]);
  expect(findBookFaults(book)).toEqual([]);
  await phone.stop();
});

test('whoever leaves the app after a press learns on return that the order was rejected', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.pinPrice('EURUSD', 1.1, 1.1002);
  await phone.setBook({ balance: 100_000 });
  await phone.see('$100,000.00');
  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press('instrumentScreen.buySellButtons.buy');
  const rejectNextOrder = { rejectReason: 'Error code: 104' };
  await phone.setFaults({ rejectNextOrder, latePushMs: 500, lateReplyMs: 300 });
  await phone.press('instrumentScreen.quickTradeModal.placeOrderButton');
  phone.leave();
  // Phones close the socket of an app that nobody looks at.
  await expect.poll(async () => (await phone.readBook()).ledger.length).toBe(1);
  await phone.setFaults({ dropSockets: true });
  await phone.clearFaults();
  phone.comeBack();
  await phone.see(/^Your request for \w+ order #\d+ was refused/);
  await phone.stop();
});
