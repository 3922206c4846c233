/*
 * Tells the app who the person is, which accounts there are and what they hold, and gives it the
 * token with which it opens the client area's pages. The routes run behind forPeople and allow for
 * a person who has no user yet. The figures of an account are read from the desk at each request,
 * not from the account's own record.
 */
import { readTexts } from '../application/readTexts.ts';
import { describeAccount } from '../desk/snapshots.ts';
import { isDemo } from '../people/accounts.ts';
import { createHandOver } from '../people/tokens.ts';
import { forPeople } from './forUsers.ts';
import type { Routes } from './Routes.ts';

/** The user, the accounts, and what the app takes along to the client area's pages. */
export const clientArea: Routes = (server, sandbox) => {
  const { applications, desk } = sandbox;
  const forPerson = forPeople(sandbox);

  server.get<{ Params: { locale: string } }>('/client-area/translations/:locale', ({ params, host }) =>
    readTexts(params.locale, host),
  );

  // Spreading a missing user adds nothing, so the answer then holds just the email in that place.
  server.get(
    '/client-area/api/users/me',
    forPerson((person) => ({
      user: { ...person.user, email: person.email },
      verification: applications.describe(person),
      pro_applications: [{ status: 'NotStarted' }],
    })),
  );
  server.get(
    '/client-area/api/accounts/all',
    forPerson(({ accounts }, { host }) => {
      const all = accounts.map((account) => {
        // Spread after the account, these replace the amounts stored when it was opened. The
        // connector's address repeats the host of the request, so a device keeps to the name under
        // which it has reached the sandbox.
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
  // The hand-over token in text1 is signed for the person's identity and ends after 600 seconds,
  // so the app needs a new one for a later visit.
  server.post(
    '/client-area/api/connection-bridge/app',
    forPerson((person) => ({
      text1: createHandOver(person),
      text2: 'sandbox',
      user_id: String(person.user?.id),
    })),
  );
};
