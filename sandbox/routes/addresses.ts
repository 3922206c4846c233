/*
 * Answers searches for addresses, turns a chosen result into a full address, and issues the token
 * for the identity check. All routes run behind forUsers, and the token carries the identity of
 * the person found there.
 */
import { readAddress, searchAddresses } from '../application/searchAddresses.ts';
import { createToken } from '../people/tokens.ts';
import { forUsers } from './forUsers.ts';
import type { Routes } from './Routes.ts';

const IDENTITY_TOKEN_SECONDS = 600;

/** What the BFF adds to an application: the search for an address, and the way into the check of an identity. */
export const addresses: Routes = (server, sandbox) => {
  const forUser = forUsers(sandbox);

  server.get(
    '/bff/v1/address-autocomplete',
    forUser((_, request) => {
      // Query values arrive as text, hence the default '7' in quotes and the conversion to a
      // number below.
      const { country = '', query = '', take = '7' } = request.query as Record<string, string | undefined>;
      return { results: searchAddresses(query, country, Number(take)) };
    }),
  );
  server.get(
    '/bff/v1/address-autocomplete/format',
    forUser((_, { query }, reply) => {
      const address = readAddress((query as { formatUrl?: string }).formatUrl ?? '');
      return address ? reply.send(address) : reply.code(404).send({ message: 'No such address' });
    }),
  );
  // The clock gives milliseconds, but exp counts whole seconds and is rounded up: 1,000,500 ms
  // becomes 1001, and with 600 added the token ends at 1601.
  server.get(
    '/bff/v1/idv/token',
    forUser(({ identity }) => ({
      accessToken: createToken({
        kind: 'identity-check',
        sub: identity,
        exp: Math.ceil(sandbox.world.now() / 1000) + IDENTITY_TOKEN_SECONDS,
      }),
    })),
  );
};
