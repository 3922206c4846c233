/*
 * Serves the forms for a new trading account and acts on what is filled in. All three submissions
 * pass through forWish, which reads the body into a wish and refuses what is not on offer before
 * the route's own step runs. A demo account opens at once with the wished funds, while a live one
 * needs a user with the status "client". The verification route opens nothing itself: it hands the
 * wish in with the application once no part is missing.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Answers } from '../application/Application.ts';
import type { Registered } from '../application/Applications.ts';
import {
  type AccountWish,
  getDemoForm,
  getLiveForm,
  readAccountWish,
  toAccount,
} from '../application/accountForm.ts';
import { forUsers } from './forUsers.ts';
import type { Routes } from './Routes.ts';

const refuse = (reply: FastifyReply, title: string, key: string) => {
  // The app gets a key for its own texts besides the title: "not_verified" becomes
  // "form_trading_account_request.errors.not_verified".
  const translation_key = `form_trading_account_request.errors.${key}`;
  return reply.code(422).send({ errors: [{ status: 422, title, translation_key, parameters: [] }] });
};

/** What a new trading account can be like, and its opening. */
export const accountOpening: Routes = (server, sandbox) => {
  const { applications, people } = sandbox;
  const forUser = forUsers(sandbox);
  /** Only for an account that is on offer. */
  const forWish = (
    isDemo: boolean,
    open: (person: Registered, wish: AccountWish, reply: FastifyReply, request: FastifyRequest) => unknown,
  ) =>
    forUser((person, request, reply) => {
      // Taken from the stored user, not from the body, so nobody becomes a professional by saying
      // so in the form.
      const isProfessional = person.user.isZelvarinPro;
      const wish = readAccountWish((request.body ?? {}) as Answers, { isDemo, isProfessional });
      // Past this line the wish can only be a valid one, for the type checker as well; the
      // handlers given to forWish rely on that.
      if ('problem' in wish) return refuse(reply, `The ${wish.problem} is not on offer`, wish.problem);
      return open(person, wish, reply, request);
    });

  server.get('/client-area/api/accounts/form/requirements', forUser(getLiveForm));
  server.get('/client-area/api/accounts/demo/requirements', forUser(getDemoForm));
  server.post(
    '/client-area/api/accounts/demo',
    forWish(true, (person, wish, reply) => {
      // The same amount goes into both fields, as nothing ties up margin yet. They are spread
      // after toAccount, so they win over any values that it gives for them.
      const funds = { balance: wish.amount, freeMargin: wish.amount };
      const { login } = people.openAccount(person, 'demo', { ...toAccount(wish), ...funds });
      return reply.send({ account: { login } });
    }),
  );
  server.post(
    '/client-area/api/accounts',
    forWish(false, (person, wish, reply) => {
      if (person.user.status !== 'client') return refuse(reply, 'You are not verified yet', 'not_verified');
      const { login } = people.openAccount(person, 'live', toAccount(wish));
      return reply.send({ account: { login } });
    }),
  );
  server.put(
    '/client-area/api/verification/preferences',
    forWish(false, (person, wish, reply, { body }) => {
      // This comes before handIn, so nothing is handed in while a part is missing. The answer
      // names just the one part that was found.
      const missing = applications.findMissingPart(person);
      if (missing) return refuse(reply, `The part "${missing}" is not verified yet`, 'not_verified');
      applications.handIn(person, wish, body as Answers);
      return reply.code(204).send();
    }),
  );
};
