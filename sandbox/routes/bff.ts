import type { FastifyReply, FastifyRequest } from 'fastify';
import { rankByRelevance } from '../world/rankByRelevance.ts';
import { rankByTrend, readTrend } from '../world/rankByTrend.ts';
import type { Routes } from './Routes.ts';

export const bff: Routes = (server, { people, world }) => {
  server.get('/bff/v1/version-update/current', () => ({ minVersionCode: 1 }));
  server.get('/bff/v1/geolocation/guest/ip-info', () => ({ countryCode: 'GB' }));

  /** Two addresses: one for guests, and one for those who say who they are. */
  const addRanking = (name: string, answer: (request: FastifyRequest, reply: FastifyReply) => unknown) => {
    server.post(`/bff/v1/intelligence/guest/${name}`, answer);
    server.post(`/bff/v1/intelligence/user/${name}`, (request, reply) =>
      people.findByAuthorization(request.headers.authorization)
        ? answer(request, reply)
        : reply.code(401).send({ message: 'Unauthorized' }),
    );
  };

  addRanking('relevant_symbols', ({ body, query }, reply) => {
    if (!Array.isArray(body)) return reply.code(400).send({ message: 'A list of names is expected' });
    const { count = body.length } = query as { count?: string };
    const symbols = rankByRelevance(world, body).slice(0, Number(count));
    return reply.send({ mlInstanceId: ['sandbox-relevance'], symbols });
  });
  addRanking('trending', ({ body, query }, reply) => {
    const trend = readTrend(query as Record<string, string>);
    if (!Array.isArray(body) || !trend) {
      return reply.code(400).send({ message: 'A list of names and known filters are expected' });
    }
    return reply.send({ mlInstanceId: ['sandbox-trend'], symbols: rankByTrend(world, body, trend) });
  });
};
