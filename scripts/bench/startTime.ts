import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox.ts';
import { deskControls } from '../../test/deskControls.ts';
import { launchBrowser } from '../../test/startApp.ts';
import { watchFirstPrice } from '../../test/watchFirstPrice.ts';
import { buildWeb } from '../buildWeb.ts';
import { serveWeb } from '../serveWeb.ts';
import { median } from './median.ts';
import { SlowNetwork } from './SlowNetwork.ts';
import { serveFloor } from './serveFloor.ts';

const ROUNDS = 15;
const PHONE = { viewport: { width: 390, height: 844 } };

/** The means of a phone. */
export const CPU_SLOWDOWN = 4;
const NETWORK = { bitsPerSecond: 9_000_000, roundTripMs: 60 };

const portOf = (server: Server): number => (server.address() as AddressInfo).port;

type OpenOptions = { prepare?: (page: Page) => Promise<unknown>; expected?: Record<string, string> };

/** Opens an address in a new browser profile, until its first price shows. */
const open = async (browser: Browser, address: string, { prepare, expected }: OpenOptions = {}) => {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await prepare?.(page);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  const { firstPrice } = await watchFirstPrice(page, expected);
  await page.goto(address, { waitUntil: 'commit' });
  const result = await firstPrice;
  await context.close();
  return result;
};

/** The app and the floor's page behind a phone's network, with a browser to open them. */
const serveBoth = async () => {
  await buildWeb();
  const network = new SlowNetwork(NETWORK);
  const sandbox = await startSandbox();
  const app = await serveWeb({ port: 0, sandbox: await network.reach(sandbox.port) });
  const floor = await serveFloor();
  const browser = await launchBrowser();
  return {
    browser,
    network,
    sandbox,
    appAddress: await network.reach(portOf(app)),
    floorAddress: await network.reach(portOf(floor)),
    close: async () => {
      await browser.close();
      network.close();
      app.close();
      floor.close();
      await sandbox.close();
    },
  };
};

/** How long the first live price takes with a phone's means, in the app and on the floor's page, turn by turn. */
export const measureStart = async () => {
  const { appAddress, browser, close, floorAddress, network } = await serveBoth();
  const plainFloor = await serveFloor({ isPlain: true });
  const plainFloorAddress = await network.reach(portOf(plainFloor));
  const rounds = [];
  for (let round = 0; round <= ROUNDS; round += 1) {
    rounds.push({
      floor: await open(browser, floorAddress),
      plainFloor: await open(browser, plainFloorAddress),
      app: await open(browser, `${appAddress}/discover`),
    });
  }
  await close();
  plainFloor.close();

  const measured = rounds.slice(1);
  return {
    appMilliseconds: median(measured.map((round) => round.app.milliseconds)),
    floorMilliseconds: median(measured.map((round) => round.floor.milliseconds)),
    plainFloorMilliseconds: median(measured.map((round) => round.plainFloor.milliseconds)),
    appScriptBytes: median(measured.map((round) => round.app.scriptBytes)),
    floorScriptBytes: median(measured.map((round) => round.floor.scriptBytes)),
  };
};

const HOME = {
  '[data-testid="homeScreen.accountSummary.equitySection"]': '\\d\\.\\d',
  '[data-testid^="homeScreen.watchlistWidget"]': '\\d%',
};

/** A page that has the app's storage and loads nothing. */
const openBlankPage = async (page: Page, address: string) => {
  const blank = `${address}/blank`;
  await page.route(blank, (route) => route.fulfill({ contentType: 'text/html', body: '' }), { times: 1 });
  await page.goto(blank);
};

/** Logs in, and gives what the browser then keeps, for pages that begin with it. */
const keepSession = async (browser: Browser, address: string) => {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await page.goto(`${address}/home?launch.email=ann@sandbox.test&launch.password=sandbox`);
  await page.getByTestId('homeScreen.accountSummary.equitySection').waitFor();
  await page.waitForFunction(() => 'last-flags/user' in sessionStorage);
  // The catalogue may be written only when the app is left.
  await openBlankPage(page, address);
  const kept = await page.evaluate(() => [{ ...localStorage }, { ...sessionStorage }]);
  await context.close();
  return async (next: Page) => {
    await openBlankPage(next, address);
    await next.evaluate(([local, session]) => {
      for (const [name, value] of Object.entries(local!)) localStorage.setItem(name, value);
      for (const [name, value] of Object.entries(session!)) sessionStorage.setItem(name, value);
    }, kept);
  };
};

/** How long a client who is signed in waits for Home's equity and a live price, against the floor, turn by turn. */
export const measureHomeStart = async () => {
  const { appAddress, browser, close, floorAddress, sandbox } = await serveBoth();
  // With a single trade, both stand on a phone's first screen.
  await deskControls(() => sandbox.address).setBook({ positions: 1 });
  const prepare = await keepSession(browser, appAddress);
  const times: { floor: number; app: number }[] = [];
  for (let round = 0; round <= ROUNDS; round += 1) {
    times.push({
      floor: (await open(browser, floorAddress)).milliseconds,
      app: (await open(browser, `${appAddress}/home`, { prepare, expected: HOME })).milliseconds,
    });
  }
  await close();
  const measured = times.slice(1);
  return {
    appMilliseconds: median(measured.map((round) => round.app)),
    floorMilliseconds: median(measured.map((round) => round.floor)),
  };
};
