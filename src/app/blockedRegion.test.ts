import { Socket, type TcpNetConnectOpts } from 'node:net';
import { reaction, when } from 'mobx';
import { beforeEach, expect, it, vi } from 'vitest';
import { env } from '#/network/config/env';
import { startKelvoConfiguration } from '#/network/regions/startKelvoConfiguration';
import { pointAppAt } from '../../test/pointAppAt';
import { sandboxAddress, setConnected, signIn, startStores, withSandbox } from '../../test/startStores';
import { ForegroundStore } from './ForegroundStore';
import type { RootStore } from './RootStore';

/** The domains that work from here. The broker's own, zelvarin.test, never does. */
let reachable: string[] = [];

const isReachable = (host: string) => reachable.some((domain) => host.endsWith(`.${domain}`));

/** All domains lead to the one sandbox. */
const connectDomains = () => {
  const { connect } = Socket.prototype;
  vi.spyOn(Socket.prototype, 'connect').mockImplementation(function (this: Socket, ...given: unknown[]) {
    const [target] = given.flat() as [TcpNetConnectOpts];
    if (target.host?.endsWith('.test')) {
      if (!isReachable(target.host)) {
        process.nextTick(() => this.destroy(new Error('Blocked')));
        return this;
      }
      target.host = 'localhost';
    }
    return Reflect.apply(connect, this, given);
  });
};

const answerFromRegion = () => {
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const { hostname, pathname } = new URL(String(input));
    if (pathname.startsWith('/regions/')) {
      if (reachable.length === 0) throw new Error('Offline');
      return Response.json({ proxy_domains: ['a.test', 'b.test'] });
    }
    if (hostname.startsWith('healthcheck.')) return Response.json({ result: isReachable(hostname) && 'OK' });
    const reply = await fetch(input, init);
    if (!pathname.startsWith('/client-area/')) return reply;
    // However it is reached, the client area names the connectors by the broker's own domain.
    return new Response((await reply.text()).replace(/broker\.[ab]\.test/g, 'broker.zelvarin.test'), reply);
  });
};

withSandbox();

beforeEach(() => {
  const address = sandboxAddress();
  pointAppAt({ address: address.replace(/localhost|127\.0\.0\.1/, 'broker.zelvarin.test') });
  env.AUTH0_TENANT_HOST_DEV = `${address}/identity`;
  connectDomains();
  answerFromRegion();
});

const start = async () => {
  let region = { isLoaded: false };
  const app = await startStores((starting) => {
    region = startKelvoConfiguration(starting);
  });
  await when(() => region.isLoaded);
  return app;
};

const seePrice = async (app: RootStore) => {
  app.foregroundStore.initializer.start();
  const symbol = app.foregroundStore.marketDataStore.get('US500.247');
  await when(() => symbol.formattedBid !== undefined, { timeout: 5000 });
};

it('gives a guest who has started without a network prices as soon as there is one', async () => {
  reachable = [];
  setConnected(false);
  const app = await start();
  reachable = ['a.test'];
  setConnected(true);
  await when(() => app.configStore.BFF_API_ADDRESS.includes('a.test'), { timeout: 5000 });
  await seePrice(app);
});

it("keeps the account's stores and its domain until another domain is found", async () => {
  reachable = ['a.test'];
  await signIn(await start());
  const retire = vi.spyOn(ForegroundStore.prototype, 'retire');
  const app = await start();
  await seePrice(app);

  const loseNetwork = async () => {
    setConnected(false);
    setConnected(true);
    // The last that is done on a return.
    await when(() => app.tradingAccountsStore.isLoading);
    await when(() => !app.tradingAccountsStore.isLoading);
  };
  await loseNetwork();
  reachable = [];
  await loseNetwork();
  expect(retire).not.toHaveBeenCalled();
  expect(app.activeAccount?.connectorUrl).toContain('broker.a.test');

  reachable = ['b.test'];
  const replaced = vi.fn();
  reaction(() => app.foregroundStore, replaced);
  await loseNetwork();
  expect(replaced).toHaveBeenCalledOnce();
  await seePrice(app);
});
