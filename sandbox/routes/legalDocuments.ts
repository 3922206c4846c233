import documents from '../application/documents.json' with { type: 'json' };
import { page } from '../pages/page.ts';
import type { Routes } from './Routes.ts';

/** What an applicant agrees to, each on a page of its own. */
export const legalDocuments: Routes = (server) => {
  for (const [name, { title, paragraphs }] of Object.entries(documents)) {
    const content = paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join('');
    server.get(`/documents/${name}`, (_, reply) => reply.type('text/html').send(page(title, content)));
  }
};
