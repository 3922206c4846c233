import type { Server } from 'node:http';
import { buildEnvironment, type DevelopmentFlags } from '../environments/buildEnvironment.ts';
import { readPageTemplate, renderPage, WEB_BUILD } from './buildWeb.ts';
import { serveFolder } from './serveFolder.ts';

type Options = { port: number; sandbox: string; flags?: DevelopmentFlags; build?: string };

/** Serves the built app, pointed at a sandbox. Every address that is no file shows the app. */
export const serveWeb = ({ port, build = WEB_BUILD, ...settings }: Options): Promise<Server> =>
  serveFolder({
    port,
    folder: build,
    page: renderPage(readPageTemplate(build), buildEnvironment('dev', settings)),
  });
