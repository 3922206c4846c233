import type { Server } from 'node:http';
import { buildEnvironment } from '../environments/buildEnvironment.ts';
import { readPageTemplate, renderPage, WEB_BUILD } from './buildWeb.ts';
import { serveFolder } from './serveFolder.ts';

/** Serves the built app, pointed at a sandbox. Every address that is no file shows the app. */
export const serveWeb = ({ port, sandbox }: { port: number; sandbox: string }): Promise<Server> =>
  serveFolder({
    port,
    folder: WEB_BUILD,
    page: renderPage(readPageTemplate(), buildEnvironment('dev', { sandbox })),
  });
