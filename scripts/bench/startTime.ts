import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox.ts';
import { launchBrowser } from '../../test/startApp.ts';
import { buildWeb } from '../buildWeb.ts';
import { serveWeb } from '../serveWeb.ts';
import { median } from './median.ts';

const ROUNDS = 15;

const addressOf = (server: Server): string => `http://localhost:${(server.address() as AddressInfo).port}`;

/** A page that draws one empty view, from the same tools as the app. */
const serveEmptyPage = async (): Promise<Server> => {
  const folder = mkdtempSync(join(tmpdir(), 'empty-page-'));
  const bundle = join(folder, 'empty.js');
  const { status, stderr } = spawnSync(
    'expo',
    [
      'export:embed',
      ...['--platform', 'web'],
      ...['--dev', 'false'],
      ...['--entry-file', 'scripts/bench/emptyPage.tsx'],
      ...['--bundle-output', bundle],
    ],
    { env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' }, encoding: 'utf8' },
  );
  if (status !== 0) throw new Error(`The empty page cannot be built:\n${stderr}`);
  const script = readFileSync(bundle);
  rmSync(folder, { recursive: true });
  const server = createServer((request, response) => {
    const isScript = request.url === '/empty.js';
    response.writeHead(200, { 'Content-Type': isScript ? 'text/javascript' : 'text/html' });
    response.end(isScript ? script : '<!doctype html><div id="root"></div><script src="/empty.js"></script>');
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return server;
};

/** Milliseconds from opening the address until the page shows what `isThere` looks for, in a new browser profile. */
const open = async (browser: Browser, address: string, isThere: () => boolean): Promise<number> => {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.addInitScript(`
    const isThere = ${isThere};
    new MutationObserver((_, observer) => {
      if (!isThere()) return;
      observer.disconnect();
      console.info('shown', performance.now());
    }).observe(document, { childList: true, subtree: true, characterData: true });
  `);
  const isShown = page.waitForEvent('console', (line) => line.text().startsWith('shown'));
  await page.goto(address, { waitUntil: 'commit' });
  const [, time] = (await isShown).text().split(' ');
  await context.close();
  return Number(time);
};

/** How long the first live price takes, in itself and against an empty page. */
export const measureStart = async (): Promise<{ ratio: number; milliseconds: number }> => {
  await buildWeb();
  const sandbox = await startSandbox();
  const app = await serveWeb({ port: 0, sandbox: sandbox.address });
  const emptyPage = await serveEmptyPage();
  const browser = await launchBrowser();
  const rounds: [number, number][] = [];
  for (let round = 0; round <= ROUNDS; round += 1) {
    rounds.push([
      await open(browser, addressOf(emptyPage), () => !!document.querySelector('[data-testid="empty"]')),
      await open(browser, `${addressOf(app)}/discover`, () =>
        /\d%/.test(document.querySelector('[data-testid^="price-row"]')?.textContent ?? ''),
      ),
    ]);
  }
  await browser.close();
  app.close();
  emptyPage.close();
  await sandbox.close();

  const measured = rounds.slice(1);
  const milliseconds = median(measured.map(([, whole]) => whole));
  return { ratio: milliseconds / median(measured.map(([empty]) => empty)), milliseconds };
};
