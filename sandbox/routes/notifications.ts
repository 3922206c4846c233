/*
 * Registers devices for pushes, streams pushes to browsers and sends one on request. The routes
 * hold no state: tokens, locales and open streams are all handed to pushes, while people says who
 * is asking. Guests and signed-in users share one subscribe function, which differs only in
 * whether an owner is passed on.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Person } from '../people/Person.ts';
import type { PushMessage } from '../pushes/Pushes.ts';
import type { Routes } from './Routes.ts';

type Subscription = { push_token?: unknown; locale?: unknown };

/** What the messaging service has given to a phone, or a tab to itself. Apple's own token is neither. */
const REGISTRATION_TOKEN = /^([\w-]{22}:APA91b[\w-]{100,}|[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12})$/;

/**
 * Checks only that the body is an object. The values in "data" are checked by the route itself.
 */
const isMessage = (body: unknown): body is Partial<PushMessage> & { user?: string } =>
  typeof body === 'object' && body !== null && !Array.isArray(body);

/** Notifications: who wants them, the stream that brings them to browsers, and one sent by hand. */
export const notifications: Routes = (server, { people, pushes }) => {
  // The token is tested before anything is registered, so a refused one leaves no trace. A missing
  // locale is stored as an empty text.
  const subscribe = ({ body }: FastifyRequest, reply: FastifyReply, owner?: Person) => {
    const { push_token: token, locale } = (body ?? {}) as Subscription;
    if (typeof token !== 'string' || !REGISTRATION_TOKEN.test(token)) {
      return reply.code(400).send({ message: '"push_token" is no registration token' });
    }
    pushes.register(token, { owner, locale: String(locale ?? '') });
    return reply.send({ deviceRegistered: true });
  };
  // Wraps a handler so that it runs only with a known person; anybody else gets a 401 first.
  const forPerson =
    (answer: (request: FastifyRequest, reply: FastifyReply, person: Person) => unknown) =>
    (request: FastifyRequest, reply: FastifyReply) => {
      const person = people.findByAuthorization(request.headers.authorization);
      return person ? answer(request, reply, person) : reply.code(401).send({ message: 'Unauthorized' });
    };

  server.post('/bff/v1/notifications/guest/subscribe', (request, reply) => subscribe(request, reply));
  server.post('/bff/v1/notifications/user/subscribe', forPerson(subscribe));
  server.patch(
    '/bff/v1/notifications/user/update_settings',
    forPerson(({ body }, reply, person) => {
      const { locale } = (body ?? {}) as Subscription;
      // The locale is set for the person, with no token named. Anything but a text is ignored and
      // still answered with success.
      if (typeof locale === 'string') pushes.setLocale(person, locale);
      return reply.send({});
    }),
  );

  server.get<{ Querystring: { token?: string } }>('/push/stream', ({ query: { token } }, reply) =>
    token
      ? reply.type('text/event-stream').header('Cache-Control', 'no-store').send(pushes.open(token))
      : reply.code(400).send({ message: '"token" is missing' }),
  );

  server.get('/sandbox/push', () => pushes.list());
  server.post('/sandbox/push', ({ body }, reply) => {
    // A message without data passes, since there is then no value to object to.
    if (!isMessage(body) || !Object.values(body.data ?? {}).every((value) => typeof value === 'string')) {
      return reply.code(400).send({ message: 'Send {"title", "body", "data", "user"}; "data" holds texts' });
    }
    const { title = '', body: text = '', data = {}, user } = body;
    const owner = people.findByEmail(user) ?? people.findByEmail(`${user}@sandbox.test`);
    // A name that finds nobody is refused, so that the push does not go out without the owner who
    // was asked for.
    if (user !== undefined && !owner) {
      return reply.code(400).send({ message: `There is nobody called ${user}` });
    }
    return reply.send({ sent: pushes.send({ title, body: text, data }, owner) });
  });
};
