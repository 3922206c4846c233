import type { Routes } from './Routes.ts';

/** What the app asks before it asks the broker: is there a network, and which domain works in this region? */
export const surroundings: Routes = (server) => {
  server.get('/generate_204', (_request, reply) => reply.code(204).send());
  // The primary domain in the list means that the region is not blocked.
  server.get('/regions/api/v1/config', () => ({
    proxy_domains: ['zelvarin.test'],
    datadog_proxy_endpoints: [],
  }));
};
