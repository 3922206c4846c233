import { when } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { wsState } from '#/network/connector/wsState';
import { networkActions } from '#/network/status/networkState';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';

withSandbox();

const pass = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));

const POSITION = { symbol: 'EURUSD', side: 'buy', volume: 0.5, openPrice: 1.1 } as const;

const readAccount = ({ app }: Awaited<ReturnType<typeof startPortfolio>>) => ({
  positions: app.portfolioStore.positions.length,
  equity: app.accountMetricsStore.activeEquity,
  isStale: app.portfolioStore.isStale || app.accountMetricsStore.isAccountMetricsStale,
});

// Pushes are lost while the socket stays, as when a gateway has lost the servers behind it for a moment. The longer
// silence also swallows what the next line asks for.
it.each([3, 12])(
  'a last position that is closed in %i s of silence is gone soon after',
  async (seconds) => {
    const started = await startPortfolio({ balance: 5000, positions: [POSITION] });
    const { connectorWebSocketClient } = started.app.networkStore;
    const stopEvents = vi.spyOn(connectorWebSocketClient, 'unsubscribeOrderEvents');
    await setFaults({ silence: true });
    await desk.setBook({ balance: 496.5 });
    await pass(seconds);
    await clearFaults();
    const expected = { positions: 0, equity: 496.5, isStale: false };
    await vi.waitFor(() => expect(readAccount(started)).toEqual(expected), 25_000);
    // An event that comes while they are asked for anew would be lost.
    expect(stopEvents).not.toHaveBeenCalled();
  },
  60_000,
);

it('a healthy line is left alone, however long it took to open', async () => {
  const started = await startPortfolio({ balance: 5000, positions: [POSITION] });
  const lines = watch(() => wsState.isConnected);
  await setFaults({ dropSockets: true, lateSocketsMs: 3500, latePushMs: 2500 });
  await pass(9);
  expect([lines, readAccount(started).isStale]).toEqual([[true, false, true], false]);
});

it('a price that does not move is live again when its line has outlived the network', async () => {
  const { stores } = await startPortfolio({ balance: 5000, positions: [POSITION] });
  await setFaults({ answerOnce: true });
  await desk.holdPrices();
  const { marketDataStore } = stores;
  watch(() => marketDataStore.get('EURUSD').formattedBid);
  await until(() => marketDataStore.hasMarketData('EURUSD'));
  onTestFinished(() => networkActions.setNetworkStatus(true));
  networkActions.setNetworkStatus(false);
  networkActions.setNetworkStatus(true);
  expect(marketDataStore.isPriceLive('EURUSD')).toBe(false);
  await when(() => marketDataStore.isPriceLive('EURUSD'), { timeout: 8000 });
});

it.each([
  ['that do not say whose they are come on a line of its own', true, [true, false, true]],
  ['that say so leave the line alone', false, [true]],
])('after a switch, figures %s', async (_, namelessMetrics, wantedLines) => {
  await setFaults({ namelessMetrics });
  await desk.setBook({ balance: 700 }, '5004');
  const started = await startPortfolio({ balance: 5000, positions: [POSITION] });
  const { app } = started;
  expect(readAccount(started).isStale).toBe(false);
  const seen = watch(() => app.accountMetricsStore.activeBalance);
  const lines = watch(() => wsState.isConnected);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await until(() => app.accountMetricsStore.activeBalance === 700);
  await pass(0.5);
  expect([seen, lines]).toEqual([[5000, undefined, 700], wantedLines]);
});
