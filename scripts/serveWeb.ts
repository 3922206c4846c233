import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { buildEnvironment } from '../environments/buildEnvironment.ts';
import { readPageTemplate, renderPage, WEB_BUILD } from './buildWeb.ts';

const TYPES: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

/** Pages that come with the app and show within it. */
const PACKAGED_PAGES = join(WEB_BUILD, 'WebChart.bundle/');

const decode = (path: string): string => {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
};

const findFile = (url: string): string | undefined => {
  const file = join(WEB_BUILD, normalize(decode(url.split(/[?#]/)[0]!)));
  const isInside = file.startsWith(`${WEB_BUILD}/`);
  const isKnown = extname(file) in TYPES || file.startsWith(PACKAGED_PAGES);
  return isInside && isKnown && existsSync(file) && statSync(file).isFile() ? file : undefined;
};

/** Serves the built app, pointed at a sandbox. Every address that is no file shows the app. */
export const serveWeb = async ({ port, sandbox }: { port: number; sandbox: string }): Promise<Server> => {
  const page = renderPage(readPageTemplate(), buildEnvironment('dev', { sandbox }));
  const server = createServer((request, response) => {
    const file = findFile(request.url ?? '/');
    if (!file) {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-cache' });
      response.end(page);
      return;
    }
    response.writeHead(200, {
      'Content-Type': TYPES[extname(file)] ?? 'text/html; charset=utf-8',
      'Cache-Control': 'public, max-age=31536000, immutable',
    });
    response.end(readFileSync(file));
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return server;
};
