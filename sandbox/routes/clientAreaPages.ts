/*
 * Shows the client area's pages and carries out what their buttons ask for. A GET shows the page
 * with the fields of its query; a POST acts and answers with a page that leads back into the app
 * by a deep link. No session is kept here: the visitor is found from the fields each time, so a
 * POST must bring them in its body. It first turns away an unreadable document, then moves the
 * application on, and opens an account last.
 */
import type { Registered } from '../application/Applications.ts';
import { clientAreaPage, type Fields, findVisitor } from '../pages/clientAreaPage.ts';
import { returnPage } from '../pages/page.ts';
import { isDemo } from '../people/accounts.ts';
import type { Person } from '../people/Person.ts';
import type { Routes } from './Routes.ts';

const PATHS = [
  '/reset-password',
  '/accounts/live',
  '/accounts/demo',
  '/verification',
  '/verification/identity',
  '/my-profile',
  '/my-profile/pro',
  '/refer-a-friend',
  '/wallet/*',
];

const APPLICATION_PATHS = ['/verification', '/my-profile', '/accounts/live'];
const IDENTITY_PATH = '/verification/identity';

/**
 * One constant serves as the option's value and as what a POST is compared with, so the two cannot
 * drift apart.
 */
const UNREADABLE = 'unreadable';
const IDENTITY_FORM = `<select name="document" aria-label="Document">
    <option value="passport">Passport<option value="identity-card">Identity card
    <option value="${UNREADABLE}">A picture that nobody can read
  </select>`;
const UNREADABLE_PROBLEM = '<p class="problem" role="alert">We can’t read your document. Try again.</p>';

/**
 * A demo account is there for the asking, and a live one only for a client. On "/verification" a
 * client with no accounts or only demo ones gets "live", as every() also holds for an empty list.
 * Once there is a live account, the same page opens no other.
 */
const findWantedAccount = (address: string, { accounts, user }: Person): 'live' | 'demo' | undefined => {
  if (address === '/accounts/demo') return 'demo';
  if (user?.status !== 'client') return undefined;
  // Whoever is approved gets an account in place of the verification.
  const isFirstLive = address === '/verification' && accounts.every(isDemo);
  return address === '/accounts/live' || isFirstLive ? 'live' : undefined;
};

/** Stands for any page of the client area: it says what it was given, does what it is for, and leads back. */
export const clientAreaPages: Routes = (server, { people, applications }) => {
  const showPage = (address: string, fields: Fields, problem = ''): string =>
    clientAreaPage(
      address,
      fields,
      findVisitor(people, fields),
      address === IDENTITY_PATH ? problem + IDENTITY_FORM : '',
    );

  for (const path of PATHS) {
    // The url still has its query, which would spoil the exact comparisons of addresses:
    // "/accounts/live?a=1" must become "/accounts/live".
    server.get(path, ({ url, query }, reply) =>
      reply.type('text/html').send(showPage(url.split('?')[0]!, query as Fields)),
    );
    server.post(path, ({ url, body }, reply) => {
      const address = url.split('?')[0]!;
      // The document is taken out of the fields, so the page that is shown again after a problem
      // does not carry the old choice along.
      const { document, ...fields } = (body ?? {}) as Fields;
      const owner = findVisitor(people, fields);
      // Leaves before any step below, so an unreadable document is not accepted and opens no
      // account.
      if (document === UNREADABLE) {
        return reply.type('text/html').send(showPage(address, fields, UNREADABLE_PROBLEM));
      }
      if (owner?.user) {
        // The check for a user is what justifies the cast to Registered.
        if (APPLICATION_PATHS.includes(address)) applications.continueOnPage(owner as Registered);
        if (address === IDENTITY_PATH) applications.accept(owner as Registered, 'id', { document });
      }
      // Comes after the steps of the application, because it reads the user's status and has to
      // see the one they leave.
      const kind = owner && findWantedAccount(address, owner);
      const account = kind && people.openAccount(owner, kind);
      const target = account ? `zelvarin://accounts?accountId=${account.login}` : 'zelvarin://done';
      return reply.type('text/html').send(returnPage(target));
    });
  }
};
