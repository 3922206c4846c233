import { when } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import { desk, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const toNumber = (text = '0') => Number(text.replace(/[^\d.-]/g, ''));

// All are quoted in the currency of their account. The sizes are large, so that a cent is a small part of each sum.
it.each([
  ['5001', { EURUSD: 5, XAUUSD: 5, US500: 100, AAPL: 2000, SPY: 1000, BTCUSD: 5 }],
  ['5002', { EURUSD_SB: 50, XAUUSD_SB: 50, US500_SB: 100, AAPL_SB: 20, BTCUSD_SB: 0.05 }],
])('account %s is charged the swap and the commission that it is told', async (login, sizes) => {
  const app = await startStores();
  await signIn(app);
  await app.switchTradingAccountInteractor.ensureActiveAccount(`default:${login}`);
  const trades = Object.entries(sizes).flatMap(([symbol, volume]) =>
    (['buy', 'sell'] as const).map((side) => ({ symbol, side, volume })),
  );
  await vi.waitFor(() => {
    app.foregroundStore.initializer.start();
    const { symbolTreeStore, symbolListStore } = app.foregroundStore;
    expect(app.activeTradingAccountStore.activeAccount?.login).toBe(login);
    expect([symbolTreeStore.request.isSuccess, symbolListStore.request.isSuccess]).toEqual([true, true]);
  }, 5000);
  await desk.setBook({ balance: 50_000_000, positions: trades }, login);
  await desk.passNight();
  const { positions } = await desk.readBook(login);
  expect(positions).toHaveLength(trades.length);

  for (const { symbol: symbolName, side, volume: lots, openPrice, swap, commission } of positions) {
    const interest = new InterestInfoViewModel(app.foregroundStore, { symbolName });
    onTestFinished(await interest.initializer.start());
    await when(() => !!interest.swapRates, { timeout: 3000 });
    const { lotSize, pipSize, priceIncrement } = interest.symbol!;
    const valueOfPoint = lots * lotSize * (interest.isPercentageSwap ? priceIncrement : pipSize);
    const toldPoints = toNumber(interest.getSwapPointsFormattedValue(interest.getSwapPoint(side)));
    expect(swap).not.toBe(0);
    expect(Math.abs(swap / valueOfPoint - toldPoints), symbolName).toBeLessThan(0.005 + 0.005 / valueOfPoint);

    const told = new CommissionInfoViewModel(app.foregroundStore, { symbolName }).totalCommission({
      commissionConversionRate: 1,
      quoteConversionRate: 1,
      tradeSizeValue: lots * lotSize * openPrice,
      lots,
    });
    expect(toNumber(told), symbolName).toBe(commission);
  }
});
