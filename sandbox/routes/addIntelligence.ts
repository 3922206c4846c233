import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Sandbox } from '../Sandbox.ts';

type Answer = (request: FastifyRequest, reply: FastifyReply) => unknown;

/** Two addresses for one service: for guests, and for those who say who they are. */
export const addIntelligence = (
  server: FastifyInstance,
  { people }: Pick<Sandbox, 'people'>,
  [method, name]: readonly ['GET' | 'POST', string],
  answer: Answer,
): void => {
  server.route({ method, url: `/bff/v1/intelligence/guest/${name}`, handler: answer });
  server.route({
    method,
    url: `/bff/v1/intelligence/user/${name}`,
    handler: (request, reply) =>
      people.findByAuthorization(request.headers.authorization)
        ? answer(request, reply)
        : reply.code(401).send({ message: 'Unauthorized' }),
  });
};
