import { when } from 'mobx';
import { expect, it } from 'vitest';
import { getTodayName } from '#/features/fees/logic/getTodayName';
import { getHistoryInterval } from '#/features/history/logic/historyPeriods';
import { isGtdExpiryDateValid } from '#/features/trading/logic/expiry';
import { movePhoneClock, signIn, startStores, withSandbox } from '../../test/startStores';

const DAY = 86_400_000;

withSandbox();

it('goes by the time of the connector on a phone whose Saturday is a Wednesday, also before a price is on show', async () => {
  movePhoneClock(3 * DAY);
  const app = await startStores();
  await signIn(app);
  const { initializer, symbolListStore } = app.foregroundStore;
  await initializer.start();
  const expiry = new Date('2026-03-12T12:00Z');
  const lastTrade = Date.parse('2026-03-11T14:00Z') / 1000;
  const read = () => [
    symbolListStore.isMarketClosed('EURUSD'),
    symbolListStore.getNextTradingSession('EURUSD')?.day,
    isGtdExpiryDateValid(expiry),
    getTodayName(),
    getHistoryInterval('1d', {}).start < lastTrade,
  ];
  expect(read()).toEqual([true, 'Sunday', false, 'Monday', false]);
  await when(() => !symbolListStore.isMarketClosed('EURUSD'), { timeout: 8000 });
  expect(read()).toEqual([false, 'Thursday', true, 'Wednesday', true]);
});
