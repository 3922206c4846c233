import { escapeHtml, page } from '../pages/page.ts';
import type { Routes } from './Routes.ts';

/**
 * What lies around the broker's back ends: whether there is a network, which domain works in this region, and the
 * public website.
 */
export const surroundings: Routes = (server) => {
  server.get('/generate_204', (_request, reply) => reply.code(204).send());
  // The primary domain in the list means that the region is not blocked.
  server.get('/regions/api/v1/config', () => ({
    proxy_domains: ['zelvarin.test'],
    datadog_proxy_endpoints: [],
  }));
  server.get<{ Params: { '*': string } }>('/website/*', ({ params }, reply) =>
    reply.type('text/html').send(
      page(
        'Website',
        `<p>This stands for the page “/${escapeHtml(params['*'])}”.</p>
        <p><a href="/website/help-and-support">Help and support</a></p>
        <p><a href="mailto:support@zelvarin.com">support@zelvarin.com</a></p>
        <p><a href="tel:+441234567890">+44 1234 567890</a></p>`,
      ),
    ),
  );
};
