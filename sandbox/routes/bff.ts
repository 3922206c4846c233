import type { FastifyReply, FastifyRequest } from 'fastify';
import { rankByRelevance } from '../world/rankByRelevance.ts';
import type { Routes } from './Routes.ts';

export const bff: Routes = (server, { people, world }) => {
  server.get('/bff/v1/version-update/current', () => ({ minVersionCode: 1 }));
  server.get('/bff/v1/geolocation/guest/ip-info', () => ({ countryCode: 'GB' }));

  const answerRelevantSymbols = ({ body, query }: FastifyRequest, reply: FastifyReply) => {
    if (!Array.isArray(body)) return reply.code(400).send({ message: 'A list of names is expected' });
    const { count = body.length } = query as { count?: string };
    const symbols = rankByRelevance(world, body).slice(0, Number(count));
    return reply.send({ mlInstanceId: ['sandbox-relevance'], symbols });
  };
  server.post('/bff/v1/intelligence/guest/relevant_symbols', answerRelevantSymbols);
  server.post('/bff/v1/intelligence/user/relevant_symbols', (request, reply) =>
    people.findByAuthorization(request.headers.authorization)
      ? answerRelevantSymbols(request, reply)
      : reply.code(401).send({ message: 'Unauthorized' }),
  );
};
