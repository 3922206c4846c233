import { PassThrough } from 'node:stream';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Routes } from './Routes.ts';

/** The newest generation of every screen that there is. */
const NEWEST = {
  BASE_MODAL_BOTTOMSHEET_2026_08: true,
  CHART_INDICATORS_MODAL_MVVM_2026_08: true,
  CHART_MVVM_2026_07: true,
  CHART_ORDER_OPTIONS_MODAL_MVVM_2026_08: true,
  DISCOVER_MORE_CATEGORIES_SECTION_2026_08: true,
  DISCOVER_SCREEN_SUBGROUP_CHIP_FILTERS_2026_09: true,
  ECONOMIC_CALENDAR_2026_07: true,
  HISTORY_SCREEN_UPLIFT_2026_07: true,
  HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: true,
  HOME_PORTFOLIO_WIDGET_2026_03: true,
  HOME_TRENDING_SYMBOLS_WIDGET_2026_05: true,
  LOGIN_FROM_MOBILE_2026_02: true,
  LOGIN_WITH_APPLE_2026_06: true,
  LOGIN_WITH_GOOGLE_2026_06: true,
  MARGIN_REQUIRED_MODAL_UPLIFT_2026_08: true,
  NOTIFICATIONS_2025_03: true,
  POSITION_ORDER_SORTING_2026_06: true,
  PRICE_ALERTS_DEMO_ACCOUNT_2026_01: true,
  PROFILE_MENU_REDESIGN_2026_07: true,
  PROFILE_MENU_SETTINGS_REDESIGN_2026_07: true,
  QUICK_DEPOSIT_SCREEN_2026_02: true,
  SEARCH_SCREEN_UPLIFT_2026_02: true,
  TRIGGERED_PRICE_ALERTS_2025_11: true,
};

/** With them a new client registers and applies within the app, and guests see nothing else of it. */
export const OPENING_AN_ACCOUNT = {
  LOGIN_FROM_MOBILE_2026_02: true,
  NATIVE_ONBOARDING_02_2026: true,
  NATIVE_REGISTER_STACK_2026_04: true,
};

/** They hold before anybody is known, so the address at which the app was opened decides. */
const isOpeningAccount = ({ headers }: FastifyRequest): boolean =>
  headers.origin?.startsWith('http://127.0.0.1:') ?? false;

/**
 * Feature flags, as differences from the values built into the app, in the form that the vendor's SDKs read.
 * The forms that carry the user in the address are left out, so an app that used one would get no flags.
 */
export const flags: Routes = (server, sandbox) => {
  const atStart = sandbox.flags === 'newest' ? NEWEST : {};
  let changes: Record<string, unknown> = {};
  let version = 1;
  const listeners = new Map<PassThrough, () => string>();
  const listFlags = (request: FastifyRequest) => ({
    ...atStart,
    ...(isOpeningAccount(request) && OPENING_AN_ACCOUNT),
    ...changes,
  });
  const evaluate = (request: FastifyRequest) =>
    Object.fromEntries(Object.entries(listFlags(request)).map(([key, value]) => [key, { value, version }]));
  const listen = (reply: FastifyReply, event: () => string) => {
    const stream = new PassThrough();
    listeners.set(stream, event);
    stream.on('close', () => listeners.delete(stream));
    stream.write(event());
    return reply.type('text/event-stream').header('Cache-Control', 'no-store').send(stream);
  };

  server.addHttpMethod('REPORT', { hasBody: true });
  // A browser's stream can send no body. It is only told when to ask again.
  server.route({ method: 'REPORT', url: '/flags/sdk/evalx/:id/context', handler: evaluate });
  server.get('/flags/ping/:id', (_request, reply) => listen(reply, () => 'event: ping\ndata: \n\n'));
  server.route({
    method: 'REPORT',
    url: '/flags/meval',
    handler: (request, reply) =>
      listen(reply, () => `event: put\ndata: ${JSON.stringify(evaluate(request))}\n\n`),
  });
  server.post('/flags', (request, reply) => {
    const { body } = request;
    if (typeof body !== 'object' || body === null || Array.isArray(body)) {
      return reply.code(400).send({ message: 'Send a JSON object such as {"SOME_FLAG": true}' });
    }
    changes = { ...changes, ...body };
    version += 1;
    for (const [listener, event] of listeners) listener.write(event());
    return reply.send(listFlags(request));
  });
};
