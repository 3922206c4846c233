import type { AddressInfo } from 'node:net';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  type Page,
  chromium as playwright,
} from 'playwright-core';
import { type RunningSandbox, startSandbox } from '../sandbox/startSandbox.ts';
import { serveWeb } from '../scripts/serveWeb.ts';
import { controlSandbox } from './controlSandbox.ts';
import { HOST_RESOLVER_RULES } from './isOutOfBounds.ts';
import { shareClock } from './shareClock.ts';
import { TEST_TIME_ZONE } from './testClock.ts';
import { ALL_TIPS_SEEN } from './tips.ts';
import { unpackBrowser } from './unpackBrowser.ts';
import { watchAccessibility } from './watchAccessibility.ts';
import { watchBounds } from './watchBounds.ts';

/**
 * On a machine that runs many browsers, scripts that are compiled while they arrive, or optimised for a longer life
 * than a journey's, take more than they give, and so does a process for the network. The bench wants them all.
 */
const SPARING = process.env.VITEST
  ? ['--js-flags=--no-script-streaming --no-opt --no-maglev', '--enable-features=NetworkServiceInProcess2']
  : [];

/** With the safeguards of a user's browser: pages may not read what a server does not offer them. */
export const launchBrowser = async (args: string[] = []): Promise<Browser> =>
  playwright.launch({
    args: [
      '--disable-gpu',
      '--no-proxy-server',
      `--host-resolver-rules=${HOST_RESOLVER_RULES}`,
      ...SPARING,
      ...args,
    ],
    executablePath: await unpackBrowser(),
  });

const openNewPage = async (browser: Browser, device: BrowserContextOptions) => {
  const context = await browser.newContext(device);
  return { page: await context.newPage(), leave: () => context.close() };
};

/** What Playwright's own runner does between its tests. */
type ReusingBrowser = Browser & {
  _newContextForReuse(device: BrowserContextOptions): Promise<BrowserContext>;
  _disconnectFromReusedContext(reason: string): Promise<void>;
};

let shared: Promise<Browser> | undefined;
let taken: Promise<BrowserContext> | undefined;

/**
 * A page that follows another in the same context finds the scripts compiled. So the tests of a process take turns with
 * one, which is emptied in between. A test that needs two at a time gets a new one.
 */
export const openPage = async (device: BrowserContextOptions) => {
  shared ??= launchBrowser();
  const browser = (await shared) as ReusingBrowser;
  if (taken) return openNewPage(browser, device);
  taken = browser._newContextForReuse(device);
  const context = await taken;
  context.once('close', () => {
    taken = undefined;
  });
  const page = context.pages()[0] ?? (await context.newPage());
  // A tab counts no more than fifty steps, and what the app may do with a way back depends on them.
  const devTools = await context.newCDPSession(page);
  await devTools.send('Page.resetNavigationHistory');
  await devTools.detach();
  const leave = async () => {
    // A clock that stands still would be set going while the next test has the page, and fail it and all that follow.
    await context.clock.resume();
    await browser._disconnectFromReusedContext('The test has ended');
  };
  return { page, leave };
};

/** A test that has failed closes nothing, and may have left the page in any state. */
export const dropPage = async (): Promise<void> => {
  await (await taken)?.close();
};

/** The scripts count as the same only where they come from the same port. */
let lastPort = 0;

/** What the app logs when a press leads nowhere. */
const DEAD_END = '[NavigatorContainer] Nothing handles';

type AppOptions = {
  /** The bench brings its own, which knows nothing yet. */
  browser?: Browser;
  /** Where another build of the app lies. */
  build?: string;
  /** Where the app opens. A guest sees the markets there, and one who opens an account the landing. */
  path?: string;
  /** The app is open at the address at which new clients register and apply in it, as with `npm start`. */
  opensAccount?: boolean;
  /** Who is signed in from the start, by their name in the sandbox. */
  user?: string;
  /** What the flag service says, beside what it always does. */
  flags?: object;
  /** The browser's language, colours, time zone or size. */
  device?: BrowserContextOptions;
  /** The broker's instruments, flags and clock. The browser shares that clock, which is the test's own by default. */
  world?: Parameters<typeof startSandbox>[0];
  /** How the page is left before the app opens, such as with broken storage. */
  prepare?: (page: Page) => Promise<unknown>;
  /** What the broker does wrong from the start. */
  faults?: object;
  /** Whether the device is new to the tips that lie over the screens. */
  coachMarks?: boolean;
};

/** On each load, before the app's scripts run, but not before the page has seen whether this is a first visit. */
const hideCoachMarks = (record: string): void => {
  const write = () => {
    // A wide window only holds the frame in which the app runs.
    if (document.body?.className === 'frame') return;
    try {
      localStorage.setItem('device/education-key', record);
    } catch {
      // The chart's frame has no storage, and some journeys forbid it.
    }
  };
  document.addEventListener('readystatechange', write, { once: true });
};

/**
 * The app in a browser of a phone's size with a broker of its own. `close` fails when the page reported an
 * error meanwhile or a screen was not accessible, so every journey also watches for that.
 */
export const startApp = async ({
  browser,
  build,
  opensAccount = false,
  path = opensAccount ? '/' : '/discover',
  user,
  flags,
  device,
  world,
  prepare,
  faults,
  coachMarks,
}: AppOptions = {}) => {
  const settings = {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    timezoneId: TEST_TIME_ZONE,
    ...device,
  };
  // First of all, since the app of the test before runs on until then.
  const { page, leave } = await (browser ? openNewPage(browser, settings) : openPage(settings));
  let sandbox: RunningSandbox = await startSandbox(world);
  const { port } = sandbox;
  const serve = (at: number) => serveWeb({ port: at, sandbox: sandbox.address, flags: world?.flags, build });
  // Another app of the test may be there, or by now another program.
  const server = await serve(lastPort).catch(() => serve(0));
  lastPort = (server.address() as AddressInfo).port;
  const host = opensAccount ? '127.0.0.1' : 'localhost';
  const address = `http://${host}:${(server.address() as AddressInfo).port}`;
  const context = page.context();
  await shareClock(context, world?.now ?? Date.now);
  if (!coachMarks) await context.addInitScript(hideCoachMarks, ALL_TIPS_SEEN);

  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (line) => line.text().includes(DEAD_END) && errors.push(line.text()));
  const readAccessibilityFaults = watchAccessibility(page, address);
  watchBounds(page, (url) => errors.push(`The page tried to reach ${url}, which this test has not started`));

  const broker = controlSandbox(() => sandbox.address);
  if (flags) await broker.sandboxRequest('POST', '/flags', flags);
  if (faults) await broker.setFaults(faults);
  await prepare?.(page);
  const signIn = user ? `?launch.email=${user}@sandbox.test&launch.password=sandbox` : '';
  await page.goto(`${address}${path}${signIn}`);
  return {
    page,
    address,
    ...broker,
    /** The broker goes away as if killed. */
    stopSandbox: () => sandbox.close(),
    /** It comes back at the same place. */
    restartSandbox: async () => {
      sandbox = await startSandbox({ ...world, port });
    },
    close: async () => {
      errors.push(...(await readAccessibilityFaults()));
      await leave();
      server.close();
      server.closeAllConnections();
      await sandbox.close().catch(() => {});
      if (errors.length > 0) throw new Error(`The page reported errors:\n${errors.join('\n')}`);
    },
  };
};
