import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WebSocketServer } from 'ws';
import { compressFile } from '../compressFile.ts';
import { prepareFirstScript } from '../prepareFirstScript.ts';
import { serveFolder } from '../serveFolder.ts';

const SCRIPT = '/floor.js';

const bundleFloor = (folder: string): void => {
  const { status, stderr } = spawnSync(
    'expo',
    [
      'export:embed',
      ...['--platform', 'web'],
      ...['--dev', 'false'],
      ...['--minify', 'true'],
      ...['--entry-file', 'scripts/bench/floorPage.tsx'],
      ...['--bundle-output', join(folder, SCRIPT)],
    ],
    {
      // It uses parts of the libraries that the app leaves out.
      env: { ...process.env, PLAIN_SCRIPTS: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
      encoding: 'utf8',
    },
  );
  if (status !== 0) throw new Error(`The floor cannot be built:\n${stderr}`);
};

/**
 * The page that the app's start is held against. It is bundled, compressed and served as the app is. Unless it is
 * plain, its script is also cut and compiled early like the app's.
 */
export const serveFloor = async ({ isPlain = false } = {}): Promise<Server> => {
  const folder = mkdtempSync(join(tmpdir(), 'floor-'));
  bundleFloor(folder);
  if (isPlain) await compressFile(join(folder, SCRIPT), 'best');
  const parts = isPlain ? [SCRIPT] : await prepareFirstScript(folder, SCRIPT);
  const page = `<!doctype html><link rel="icon" href="data:,">
    <style>html, body, #root { display: flex; flex: 1; height: 100%; margin: 0 }</style>
    <div id="root"></div>${parts.map((part) => `<script defer src="${part}"></script>`).join('')}`;
  const server = await serveFolder({ port: 0, folder, page });
  new WebSocketServer({ server }).on('connection', (socket) =>
    socket.on('message', (names) =>
      socket.send(JSON.stringify(JSON.parse(String(names)).map((name: string) => [name, '1.0842 +0.12%']))),
    ),
  );
  return server.on('close', () => rmSync(folder, { recursive: true }));
};
