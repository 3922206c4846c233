/*
 * Turns a person into a user of the client area, by the app's form, after a social sign-in or by
 * handing over to the web pages. Each way in first settles who is asking, and the two that take
 * fields judge them next. Only then does register write anything, so a refused request leaves
 * people unchanged.
 */
import type { FastifyReply } from 'fastify';
import { judgeFields, judgeRegistration, type RegistrationFields } from '../application/judgeRegistration.ts';
import { getLicences, getRegistrationForm } from '../application/registrationForm.ts';
import type { Person } from '../people/Person.ts';
import { createHandOver } from '../people/tokens.ts';
import type { Routes } from './Routes.ts';

/** The title with which the app asks whether a field would do. Nobody is called that. */
const PROBE = 'INVALID_TITLE';

/**
 * Errors are keyed by the name of the field, beneath "children".
 */
const refuse = (reply: FastifyReply, children: object) =>
  reply.code(422).send({ code: 422, message: 'Validation failed', errors: { children } });

/** How somebody becomes a user of the client area. */
export const registration: Routes = (server, { people, world }) => {
  // The person is passed along so that contacts of their own need not count as taken when a form
  // is repeated.
  const surroundingsOf = (person?: Person) => ({
    now: world.now(),
    isTaken: (contact: { email: string } | { phone: string }) => people.isRegistered(contact, person),
  });
  /** The same form sent again, such as after a lost reply, changes nothing and is answered as the first time. */
  const register = (person: Person, fields: RegistrationFields, reply: FastifyReply) => {
    if (!people.register(person, fields)) {
      return reply.code(409).send({ message: 'There is a user already' });
    }
    return reply.send({ userId: person.user?.id, email: person.email });
  };

  server.get('/client-area/api/licence/config', getLicences);
  server.get('/client-area/orvo/users/register', ({ headers }) =>
    getRegistrationForm(headers['accept-language']),
  );
  server.post('/client-area/orvo/users/register', ({ body }, reply) => {
    const fields = (body ?? {}) as RegistrationFields;
    // The password is judged with the other fields but kept out of the form that is stored with
    // the user.
    const { password = '', ...form } = fields;
    const { title, username = '' } = form;
    // A probe always ends here with a 422, even if its fields are fine, so it can never create
    // anybody.
    if (title === PROBE) return refuse(reply, judgeFields(fields, surroundingsOf()));
    const known = people.findByEmail(username);
    // True only for somebody who already is a user and gives the right password, which is the case
    // of a form sent twice. An unknown address makes the first comparison false.
    const isOwner = known?.password === password && known.user !== undefined;
    const errors = judgeRegistration(fields, false, surroundingsOf(isOwner ? known : undefined));
    if (errors) return refuse(reply, errors);
    // Covers a wrong password as well as a person who has no user yet. Both get the same error,
    // which does not say which it was.
    if (known && !isOwner) {
      return refuse(reply, { username: { errors: ['validators.email.could_not_register'] } });
    }
    // Somebody new is added only now, when nothing can be refused any more by the checks above.
    return register(known ?? people.add(username, password), form, reply);
  });
  server.post('/client-area/orvo/users/register/social', ({ headers, body }, reply) => {
    const person = people.findByAuthorization(headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    const fields = (body ?? {}) as RegistrationFields;
    const errors = judgeRegistration(fields, true, surroundingsOf(person));
    return errors ? refuse(reply, errors) : register(person, fields, reply);
  });
  server.post('/client-area/orvo/users/register/handoff', ({ headers }, reply) => {
    const person = people.findByAuthorization(headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    // A hand-over leads to registration, so whoever is a user already gets none.
    if (person.user) return reply.code(409).send({ message: 'There is a user already' });
    return reply.send({ handoff: createHandOver(person) });
  });
};
