import { PassThrough } from 'node:stream';
import type { Routes } from './Routes.ts';

/** The newest generation of every screen that there is. */
const NEWEST = {
  BASE_MODAL_BOTTOMSHEET_2026_08: true,
  LOGIN_FROM_MOBILE_2026_02: true,
  LOGIN_WITH_APPLE_2026_06: true,
  LOGIN_WITH_GOOGLE_2026_06: true,
  PROFILE_MENU_REDESIGN_2026_07: true,
  SEARCH_SCREEN_UPLIFT_2026_02: true,
};

/** Feature flags, as differences from the values built into the app. */
export const flags: Routes = (server) => {
  let values: Record<string, unknown> = NEWEST;
  const listeners = new Set<PassThrough>();
  const event = () => `data: ${JSON.stringify(values)}\n\n`;

  server.get('/flags/latest', () => values);
  server.get('/flags/stream', (_request, reply) => {
    const stream = new PassThrough();
    listeners.add(stream);
    stream.on('close', () => listeners.delete(stream));
    stream.write(event());
    return reply.type('text/event-stream').header('Cache-Control', 'no-store').send(stream);
  });
  server.post('/flags', (request, reply) => {
    const { body } = request;
    if (typeof body !== 'object' || body === null || Array.isArray(body)) {
      return reply.code(400).send({ message: 'Send a JSON object such as {"SOME_FLAG": true}' });
    }
    values = { ...values, ...body };
    for (const listener of listeners) listener.write(event());
    return reply.send(values);
  });
};
