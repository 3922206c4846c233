import { clientAreaPage, type Fields, findVisitor } from '../pages/clientAreaPage.ts';
import { returnPage } from '../pages/page.ts';
import { isDemo } from '../people/accounts.ts';
import type { Person } from '../people/Person.ts';
import type { Routes } from './Routes.ts';

const PATHS = [
  '/register',
  '/register/form',
  '/reset-password',
  '/accounts/live',
  '/accounts/demo',
  '/verification',
  '/my-profile',
  '/my-profile/pro',
  '/refer-a-friend',
  '/wallet/*',
];

const APPLICATION_PATHS = ['/verification', '/my-profile'];

const findWantedAccount = (address: string, { accounts, user }: Person): 'live' | 'demo' | undefined => {
  if (address === '/accounts/demo') return 'demo';
  // Whoever is approved gets an account in place of the verification.
  const isFirstLive = address === '/verification' && user?.status === 'client' && accounts.every(isDemo);
  return address === '/accounts/live' || isFirstLive ? 'live' : undefined;
};

/** Stands for any page of the client area: it says what it was given, does what it is for, and leads back. */
export const clientAreaPages: Routes = (server, { people }) => {
  for (const path of PATHS) {
    server.get(path, (request, reply) => {
      const address = request.url.split('?')[0]!;
      const query = request.query as Fields;
      const isNewUser = address === '/register' || (address === '/register/form' && !query.handoff);
      const form = isNewUser
        ? `<input name="username" type="email" aria-label="E-mail" placeholder="E-mail" required>
           <input name="password" type="password" aria-label="Password" placeholder="Password" required>`
        : '';
      return reply.type('text/html').send(clientAreaPage(address, query, findVisitor(people, query), form));
    });
    server.post(path, (request, reply) => {
      const address = request.url.split('?')[0]!;
      const fields = (request.body ?? {}) as Fields;
      const { username, password = '' } = fields;
      const owner = findVisitor(people, fields);
      if (address.startsWith('/register')) {
        const known = owner ?? people.findByEmail(username);
        const person = known ?? (username ? people.add(username, password) : undefined);
        if (person) people.register(person);
      }
      if (owner && APPLICATION_PATHS.includes(address)) people.continueApplication(owner);
      const kind = owner && findWantedAccount(address, owner);
      const account = kind && people.openAccount(owner, kind);
      const target = account ? `zelvarin://accounts?accountId=${account.login}` : 'zelvarin://done';
      return reply.type('text/html').send(returnPage(target));
    });
  }
};
