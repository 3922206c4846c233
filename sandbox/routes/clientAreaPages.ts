import { escapeHtml, page, returnPage } from '../pages/page.ts';
import { readToken } from '../people/tokens.ts';
import type { Routes } from './Routes.ts';

const PATHS = [
  '/register',
  '/register/form',
  '/reset-password',
  '/accounts/live',
  '/accounts/demo',
  '/accounts/demo/:login/deposit',
  '/verification',
  '/my-profile',
  '/my-profile/pro',
  '/refer-a-friend',
  '/wallet/*',
];

type Query = Readonly<Record<string, string | undefined>>;

const fields = (values: Query): string =>
  Object.entries(values)
    .map(
      ([name, value = '']) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
    )
    .join('');

/** Stands for any page of the client area: it says what it was given, does what it is for, and leads back. */
export const clientAreaPages: Routes = (server, { people }) => {
  for (const path of PATHS) {
    server.get(path, (request, reply) => {
      const address = request.url.split('?')[0]!;
      const query = request.query as Query;
      const owner = people.findByIdentity(readToken(query.text1 ?? query.handoff, 'hand-over')?.sub);
      const isNewUser = address === '/register' || (address === '/register/form' && !query.handoff);
      const form = isNewUser
        ? `<input name="username" type="email" aria-label="E-mail" placeholder="E-mail" required>
           <input name="password" type="password" aria-label="Password" placeholder="Password" required>`
        : '';
      return reply.type('text/html').send(
        page(
          `Client area: ${address}`,
          `<p>${owner ? `Signed in as ${escapeHtml(owner.email)}` : 'Not signed in'}</p>
          <form method="post" action="${escapeHtml(address)}">${fields(query)}${form}<button>Finish</button></form>
          <p><button class="plain" onclick="window.close()">Close</button></p>`,
        ),
      );
    });
    server.post(path, (request, reply) => {
      const address = request.url.split('?')[0]!;
      const { username, password = '', text1, handoff } = (request.body ?? {}) as Query;
      const owner = people.findByIdentity(readToken(text1 ?? handoff, 'hand-over')?.sub);
      if (address.startsWith('/register')) {
        const known = owner ?? people.findByEmail(username);
        const person = known ?? (username ? people.add(username, password) : undefined);
        if (person) people.register(person);
      }
      const [, kind] = /^\/accounts\/(live|demo)$/.exec(address) ?? [];
      const account = owner && kind && people.openAccount(owner, kind as 'live' | 'demo');
      const target = account ? `zelvarin://accounts?accountId=${account.login}` : 'zelvarin://done';
      return reply.type('text/html').send(returnPage(target));
    });
  }
};
