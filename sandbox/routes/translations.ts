/*
 * Keeps one tree of texts for each language in memory, gives it to the app and lets a POST replace
 * it. Changes last as long as the server runs.
 */
import type { Routes } from './Routes.ts';

/** The names that the delivery service has for the languages. */
const LANGUAGES = ['en', 'es-419', 'es', 'pt-BR', 'zh-TW', 'zh', 'ar', 'de', 'it', 'th', 'vi', 'mn'];

type Tree = { [name: string]: string | Tree };
type Address = { Params: { language: string } };

/** Texts that replace those built into the app. Send others to change them. */
export const translations: Routes = (server) => {
  // Each language starts with an empty tree, so that it is found and answered with {} and not with
  // a 404.
  const texts = new Map<string, Tree>(LANGUAGES.map((language) => [language, {}]));
  texts.set('en', { priceAlerts: { dialogs: { notificationPermissionTitle: 'Never miss a price' } } });

  server.get<Address>('/translations/:distribution/:environment/:language', ({ params }, reply) => {
    const found = texts.get(params.language);
    return found ?? reply.code(404).send({ message: `There are no texts in "${params.language}"` });
  });
  server.post<Address>('/translations/:language', ({ params, body }, reply) => {
    // The languages are fixed at the start; a new one cannot be added by sending texts.
    if (!texts.has(params.language) || typeof body !== 'object' || body === null || Array.isArray(body)) {
      const message = `Send a JSON object such as {"common": {"done": "Finished"}} to one of ${LANGUAGES.join(', ')}`;
      return reply.code(400).send({ message });
    }
    // The whole tree is replaced and nothing is merged, so texts left out are gone.
    texts.set(params.language, body as Tree);
    return reply.send(body);
  });
};
