/*
 * Wraps route handlers so that they run only for a known caller and receive that person as their
 * first argument. The wrapper for registered users is built on the one for signed-in people, so a
 * missing sign-in gives 401 before a missing registration gives 403.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Registered } from '../application/Applications.ts';
import type { Person } from '../people/Person.ts';
import type { Sandbox } from '../Sandbox.ts';

type Answer<Caller> = (person: Caller, request: FastifyRequest, reply: FastifyReply) => unknown;
type Services = Pick<Sandbox, 'people' | 'applications'>;

/** What only those get who are signed in. */
export const forPeople =
  ({ people, applications }: Services) =>
  (answer: Answer<Person>) =>
  (request: FastifyRequest, reply: FastifyReply): unknown => {
    const person = people.findByAuthorization(request.headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    // Must precede the answer, and so also the look at person.user in forUsers.
    applications.catchUp(person);
    return answer(person, request, reply);
  };

/** What only those get who have registered, too. */
export const forUsers = (services: Services) => {
  const forPerson = forPeople(services);
  return (answer: Answer<Registered>) =>
    forPerson((person, request, reply) =>
      person.user
        ? answer(person as Registered, request, reply)
        : reply.code(403).send({ message: 'Register first' }),
    );
};
