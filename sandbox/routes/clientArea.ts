import type { FastifyReply, FastifyRequest } from 'fastify';
import { describeAccount } from '../desk/snapshots.ts';
import { isDemo } from '../people/accounts.ts';
import type { Person } from '../people/Person.ts';
import { createToken } from '../people/tokens.ts';
import type { Routes } from './Routes.ts';

const HAND_OVER_SECONDS = 600;

type Registration = { username?: string; password?: string; firstName?: string };

export const clientArea: Routes = (server, { people, desk }) => {
  /** What only the signed-in user gets. */
  const forPerson =
    (answer: (person: Person, request: FastifyRequest) => unknown) =>
    (request: FastifyRequest, reply: FastifyReply) => {
      const person = people.findByAuthorization(request.headers.authorization);
      if (!person) return reply.code(401).send({ message: 'Unauthorized' });
      return reply.send(answer(person, request));
    };
  const createHandOver = (person: Person): string =>
    createToken({
      kind: 'hand-over',
      sub: person.identity,
      exp: Math.floor(Date.now() / 1000) + HAND_OVER_SECONDS,
    });

  server.get('/client-area/translations/:locale', () => ({}));
  server.get('/client-area/api/licence/config', () => ({ defaultLicence: 'scb' }));

  server.get(
    '/client-area/api/users/me',
    forPerson(({ email, user, verification }) => ({
      user: { ...user, email },
      verification: {
        employmentAndIncome: 'verified',
        quiz: 'verified',
        personal: 'verified',
        tradingExperience: 'verified',
        tradingAccountPreferences: 'verified',
        legal: 'verified',
        id: 'verified',
        electronicallyVerified: true,
        ...verification,
      },
      pro_applications: [{ status: 'NotStarted' }],
    })),
  );
  server.get(
    '/client-area/api/accounts/all',
    forPerson(({ accounts }, { host }) => {
      const all = accounts.map((account) => {
        const { balance, freeMargin } = describeAccount(desk.read(account));
        return { ...account, balance, freeMargin, connectorUrl: `http://${host}/connector` };
      });
      return {
        accounts: all.filter((account) => !isDemo(account)),
        demoAccounts: all.filter(isDemo),
        archivedAccounts: [],
      };
    }),
  );
  server.get(
    '/client-area/api/raf',
    forPerson(() => ({
      enabled: true,
      frontDisplayContinueAnyway: false,
      licenceDetails: {
        id: '1',
        maxReward: { amount: 100, currency: 'USD' },
        type: 'standard',
        validForDays: 30,
      },
      rafLink: 'https://zelvarin.test/raf/1',
    })),
  );
  server.post(
    '/client-area/api/connection-bridge/app',
    forPerson((person) => ({
      text1: createHandOver(person),
      text2: 'sandbox',
      user_id: String(person.user?.id),
    })),
  );

  server.post('/client-area/orvo/users/register', (request, reply) => {
    const { username = '', password = '', firstName } = (request.body ?? {}) as Registration;
    if (!username || people.findByEmail(username)) {
      const errors = { children: { username: { errors: ['validators.email.could_not_register'] } } };
      return reply.code(422).send({ errors });
    }
    const person = people.add(username, password);
    people.register(person, firstName);
    return reply.send({ userId: person.user?.id, email: person.email });
  });
  server.post(
    '/client-area/orvo/users/register/social',
    forPerson((person, { body }) => {
      people.register(person, (body as Registration | undefined)?.firstName);
      return { userId: person.user?.id, email: person.email };
    }),
  );
  server.post('/client-area/orvo/users/register/handoff', (request, reply) => {
    const person = people.findByAuthorization(request.headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    if (person.user) return reply.code(409).send({ message: 'There is a user already' });
    return reply.send({ handoff: createHandOver(person) });
  });
};
