import { PassThrough } from 'node:stream';
import type { Routes } from './Routes.ts';

/** Feature flags, as differences from the values built into the app. */
export const flags: Routes = (server) => {
  let values: Record<string, unknown> = {};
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
