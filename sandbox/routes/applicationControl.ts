/*
 * Lets tests look at a registered person, change the user or the parts of the application
 * directly, and approve the application. The three routes find the person by the same lookup and
 * answer with the same report, so a test sees the outcome of its change at once. A change is
 * checked as a whole before any of it is applied.
 */
import { type Application, PARTS } from '../application/Application.ts';
import type { Person, SandboxUser } from '../people/Person.ts';
import type { Routes } from './Routes.ts';

export type PersonReport = Pick<Person, 'email' | 'registration' | 'user' | 'application' | 'accounts'>;

export type PersonChanges = { user?: Partial<SandboxUser>; parts?: Partial<Application['parts']> };

type Named = { Params: { name: string } };

/**
 * Null and arrays have the type "object" too, so both must be ruled out by hand.
 */
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Typed as unknown so that includes takes an unchecked value from the body.
 */
const STATES: readonly unknown[] = ['pending', 'verified', 'skipped'];

/** For developers and tests: who has registered with what, and how far the application is. */
export const applicationControl: Routes = (server, { people, applications }) => {
  // The name is tried as a full email first, then with the sandbox's mail domain added, so the
  // part before the @ is enough for people registered there.
  const find = (name: string): Person | undefined =>
    people.findByEmail(name) ?? people.findByEmail(`${name}@sandbox.test`);
  const describe = (person: Person): PersonReport => {
    // Must run before the fields are read, so that the report shows the state it leaves behind.
    applications.catchUp(person);
    const { email, registration, user, application, accounts } = person;
    return { email, registration, user, application, accounts };
  };

  server.get<Named>('/sandbox/people/:name', ({ params }, reply) => {
    const person = find(params.name);
    return person
      ? describe(person)
      : reply.code(404).send({ message: `There is nobody called ${params.name}` });
  });
  server.patch<Named>('/sandbox/people/:name', ({ params, body }, reply) => {
    const person = find(params.name);
    // Whatever is not a plain object, a list or no body at all for instance, is wrapped under the
    // key "body". That key then turns up among the others and fails the check below, just as an
    // unknown field does.
    const { user = {}, parts = {}, ...others } = isRecord(body) ? body : { body };
    const isKnown =
      Object.keys(others).length === 0 &&
      isRecord(user) &&
      isRecord(parts) &&
      Object.entries(parts).every(
        ([part, state]) => PARTS.some((name) => name === part) && STATES.includes(state),
      );
    // A name that nobody has ends here too, with 400 and not the 404 of the other two routes.
    if (!person?.user || !isKnown) {
      const message = `Send a registered person's "user" fields, and as "parts" any of ${PARTS.join(', ')}, each ${STATES.join(', ')}`;
      return reply.code(400).send({ message });
    }
    // Both objects are changed in place and only one level deep: fields that the request leaves
    // out keep their values, and an empty request changes nothing.
    Object.assign(person.user, user);
    Object.assign(person.application.parts, parts);
    return describe(person);
  });
  server.post<Named>('/sandbox/people/:name/approve', ({ params }, reply) => {
    const person = find(params.name);
    if (!person?.user) return reply.code(404).send({ message: `No user is called ${params.name}` });
    applications.approve(person);
    return describe(person);
  });
};
