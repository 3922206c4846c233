import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { compressFile } from './compressFile.ts';
import { serveFolder } from './serveFolder.ts';

let folder: string;
let server: Server;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'site-'));
  writeFileSync(join(folder, 'app.js'), 'the script');
  writeFileSync(join(folder, 'face.woff2'), 'the font');
  await compressFile(join(folder, 'app.js'), 'quick');
  server = await serveFolder({ port: 0, folder, page: 'the page' });
});
afterAll(() => {
  server.close();
  rmSync(folder, { recursive: true });
});

it.each([
  ['/app.js', 'gzip, deflate, br, zstd', 'br', 'the script'],
  ['/app.js', 'gzip, deflate', 'gzip', 'the script'],
  ['/app.js', 'br;q=0, gzip;q=0.5', 'gzip', 'the script'],
  ['/app.js', 'identity', null, 'the script'],
  ['/face.woff2', 'gzip, br', null, 'the font'],
  ['/discover', 'gzip, br', 'br', 'the page'],
  ['/discover', 'identity', null, 'the page'],
])('%s for a client that reads "%s" comes as %s', async (path, accepted, encoding, text) => {
  const reply = await fetch(`http://127.0.0.1:${(server.address() as AddressInfo).port}${path}`, {
    headers: { 'Accept-Encoding': accepted },
  });
  expect(reply.headers.get('Content-Encoding')).toBe(encoding);
  expect(reply.headers.get('Vary')).toBe('Accept-Encoding');
  expect(reply.headers.get('Content-Security-Policy')).toBe("frame-ancestors 'self'");
  expect(await reply.text()).toBe(text);
});
