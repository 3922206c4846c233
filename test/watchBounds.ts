import type { Page } from 'playwright-core';
import { isOutOfBounds } from './isOutOfBounds.ts';

/** Tells of each address that the browser was kept from. One that the test answers itself is none of them. */
export const watchBounds = (page: Page, report: (url: string) => void): void => {
  const check = (url: string) => {
    const { hostname, port, protocol } = new URL(url);
    if (/^(http|ws)s?:$/.test(protocol) && isOutOfBounds(hostname, Number(port))) report(url);
  };
  page.context().on('requestfailed', (request) => {
    if (request.failure()?.errorText === 'net::ERR_NAME_NOT_RESOLVED') check(request.url());
  });
  page.on('websocket', (socket) => check(socket.url()));
};
