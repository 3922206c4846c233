/*
 * Renames live and demo accounts and answers requests to reset the password of a live one. Every
 * route looks the account up through findAccount, which searches only the accounts of the person
 * whom the authorization header leads to. Somebody else's id therefore gets the same 404 as an id
 * that does not exist.
 */
import { isDemo } from '../people/accounts.ts';
import type { Routes } from './Routes.ts';

const LONGEST_NICKNAME = 20;

const refuse = (title: string) => ({ errors: [{ status: 422, title }] });

/** What the client area changes about an account at its owner's wish. */
export const accountChanges: Routes = (server, { people }) => {
  // Ids in an address are text, so the account's id is compared as text. The demo flag must match
  // as well: a live account's id under the demo address finds nothing.
  const findAccount = (authorization: string | undefined, id: string, isDemoWanted: boolean) =>
    people
      .findByAuthorization(authorization)
      ?.accounts.find((account) => String(account.id) === id && isDemo(account) === isDemoWanted);

  for (const [path, isDemoWanted] of [
    ['/client-area/api/accounts/:id', false],
    ['/client-area/api/accounts/demo/:id', true],
  ] as const) {
    server.patch<{ Params: { id: string } }>(path, ({ headers, params, body }, reply) => {
      const account = findAccount(headers.authorization, params.id, isDemoWanted);
      const { nickname } = (body ?? {}) as Record<string, unknown>;
      if (!account) return reply.code(404).send(refuse('You have no such account'));
      // The length counts before trimming, and the nickname is kept untrimmed: 20 letters pass,
      // but 20 letters and a blank make 21 and are refused. Blanks alone are refused too.
      if (typeof nickname !== 'string' || !nickname.trim() || nickname.length > LONGEST_NICKNAME) {
        return reply.code(422).send(refuse(`A nickname has up to ${LONGEST_NICKNAME} characters`));
      }
      account.nickname = nickname;
      return reply.send({ nickname });
    });
  }
  server.put<{ Params: { id: string } }>(
    '/client-area/api/accounts/:id/reset-password',
    ({ headers, params }, reply) => {
      const account = findAccount(headers.authorization, params.id, false);
      if (!account) return reply.code(404).send(refuse('You have no such account'));
      // An account without a platformLabel is tested as empty text and refused, like one with any
      // label other than exactly MT4 or MT5.
      if (!/^MT[45]$/.test(account.platformLabel ?? '')) {
        return reply.code(422).send(refuse('The account has no password of its own'));
      }
      return reply.code(204).send();
    },
  );
};
