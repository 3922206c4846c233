import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { ENCODINGS } from './compressFile.ts';
import { PACKAGED_PAGES } from './writePackagedPages.ts';

type Encoding = keyof typeof ENCODINGS;

const HTML = 'text/html; charset=utf-8';

const TYPES: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

const decode = (path: string): string => {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
};

const findFile = (folder: string, url: string): string | undefined => {
  const file = join(folder, normalize(decode(url.split(/[?#]/)[0]!)));
  const isInside = file.startsWith(`${folder}/`);
  const isKnown = extname(file) in TYPES || file.startsWith(join(folder, PACKAGED_PAGES, '/'));
  return isInside && isKnown && existsSync(file) && statSync(file).isFile() ? file : undefined;
};

/** Those that the client reads, the better one first. A weight of nought refuses an encoding. */
const listEncodings = ({ headers }: IncomingMessage): Encoding[] => {
  const accepted = (headers['accept-encoding'] ?? '')
    .split(',')
    .filter((entry) => !/;\s*q=0(\.0*)?\s*$/.test(entry))
    .map((entry) => entry.split(';')[0]!.trim());
  return (Object.keys(ENCODINGS) as Encoding[]).filter((encoding) => accepted.includes(encoding));
};

type Site = { port: number; folder: string; page: string };

/** Serves the files of a build, compressed where it has such copies. Every other address shows the page. */
export const serveFolder = async ({ port, folder, page }: Site): Promise<Server> => {
  const pages = {
    br: brotliCompressSync(page, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
    gzip: gzipSync(page),
  };
  const server = createServer((request, response) => {
    const send = (type: string, caching: string, encoding: Encoding | undefined, body: Buffer | string) => {
      response.setHeader('Content-Type', type);
      response.setHeader('Cache-Control', caching);
      response.setHeader('Vary', 'Accept-Encoding');
      // Nobody else may lay the app under a page of their own, and have its users press what they do not see.
      response.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
      if (encoding) response.setHeader('Content-Encoding', encoding);
      response.end(body);
    };
    const file = findFile(folder, request.url ?? '/');
    const encoding = listEncodings(request).find((name) => !file || existsSync(file + ENCODINGS[name]));
    if (!file) return send(HTML, 'no-cache', encoding, encoding ? pages[encoding] : page);
    const body = readFileSync(encoding ? file + ENCODINGS[encoding] : file);
    const type = TYPES[extname(file)] ?? HTML;
    // A packaged page keeps its name from build to build, so it lasts only under an address with its version.
    const lasts = type !== HTML || /[?&]v=/.test(request.url ?? '');
    return send(type, lasts ? 'public, max-age=31536000, immutable' : 'no-cache', encoding, body);
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return server;
};
