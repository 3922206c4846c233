import type { FastifyInstance } from 'fastify';

const LOCAL_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;
const HEADERS =
  'authorization, content-type, x-trace-id, x-correlation-id, x-app-id, x-app-version, accept-language, x-launchdarkly-user-agent';
const DAY_IN_SECONDS = 86_400;

/** Lets pages that come from this machine call every address. */
export const allowLocalPages = (server: FastifyInstance): void => {
  server.addHook('onRequest', async ({ method, headers }, reply) => {
    const { origin } = headers;
    reply.header('Vary', 'Origin');
    if (!origin || !LOCAL_PAGE.test(origin)) return;
    reply.header('Access-Control-Allow-Origin', origin);
    if (method !== 'OPTIONS') return;
    // Each question that the browser need not repeat makes the next start faster.
    reply.header('Access-Control-Max-Age', DAY_IN_SECONDS);
    reply.header('Access-Control-Allow-Headers', HEADERS);
    reply.header('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE, REPORT');
    return reply.code(204).send();
  });
};
