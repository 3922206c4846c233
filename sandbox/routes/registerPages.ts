/*
 * Shows the registration form as a web page and registers whoever sends it. Both addresses work
 * alike: GET draws the form from the query, and POST judges the fields, then either draws the form
 * again with one problem or registers the person and returns to the app. The visitor is found from
 * the fields themselves, so these have to be carried from page to page.
 */
import { judgeRegistration } from '../application/judgeRegistration.ts';
import { readTexts } from '../application/readTexts.ts';
import { clientAreaPage, type Fields, findVisitor } from '../pages/clientAreaPage.ts';
import { escapeHtml, returnPage } from '../pages/page.ts';
import type { Routes } from './Routes.ts';

/**
 * Asked only of a visitor who is not known yet. The entries are name, label and input type, in the
 * order in which they are shown.
 */
const SIGN_IN_INPUTS = [
  ['username', 'E-mail', 'email'],
  ['password', 'Password', 'password'],
] as const;

const INPUTS = [
  ['firstName', 'First name', 'text'],
  ['lastName', 'Last name', 'text'],
  ['dateOfBirth', 'Date of birth', 'date'],
  ['phone', 'Phone', 'tel'],
] as const;

/** The client area's own registration, for a new person or one whom the app has signed in. */
export const registerPages: Routes = (server, { people, world }) => {
  /** So that whoever is in a hurry need only finish the form. */
  const suggest = (): Record<string, string> => ({
    country: 'ZA',
    legalEntity: 'individual',
    firstName: 'New',
    lastName: 'Client',
    dateOfBirth: '1990-03-07',
    phone: `+27820001${String(people.all.filter(({ user }) => user).length).padStart(3, '0')}`,
  });
  const showForm = (address: string, fields: Fields, problem = ''): string => {
    const owner = findVisitor(people, fields);
    const inputs = [...(owner ? [] : SIGN_IN_INPUTS), ...INPUTS];
    // What was given comes last and so wins over the suggestions.
    const values = { ...suggest(), ...fields };
    // Fields without an input of their own are handed to the page separately, or they would be
    // lost when the form is sent.
    const others = Object.entries(fields).filter(([key]) => !inputs.some(([name]) => name === key));
    const form = inputs.map(
      ([name, label, type]) =>
        `<input name="${name}" type="${type}" aria-label="${label}" placeholder="${label}" required
          value="${escapeHtml(values[name] ?? '')}">`,
    );
    const alert = `<p class="problem" role="alert">${escapeHtml(problem)}</p>`;
    return clientAreaPage(address, Object.fromEntries(others), owner, alert + form.join(''));
  };

  for (const address of ['/register', '/register/form']) {
    server.get(address, ({ query }, reply) =>
      reply.type('text/html').send(showForm(address, query as Fields)),
    );
    server.post(address, ({ body, host }, reply) => {
      const given = (body ?? {}) as Fields;
      const owner = findVisitor(people, given);
      const { username = '', password = '' } = given;
      // The suggested phone ends in the number of registered people, so with 3 of them it ends in
      // 003 and differs from the one suggested before.
      const suggested = Object.entries(suggest());
      // An empty input falls back to the suggestion too, which is why this is || and not ??. Only
      // suggested names are kept, so the username and password never get into the fields.
      const fields = Object.fromEntries(suggested.map(([name, value]) => [name, given[name] || value]));
      // The username is judged only for a newcomer; a known owner has not been asked for one.
      const errors = judgeRegistration({ ...fields, ...(!owner && { username }) }, true, {
        now: world.now(),
        isTaken: (contact) => people.isRegistered(contact, owner),
      });
      // Without an owner or a username there is nobody to register, so this comes before any other
      // error.
      const isNobody = !owner && !username;
      const [error] = isNobody
        ? ['validation.required']
        : Object.values(errors ?? {}).flatMap((child) => child.errors);
      if (error) {
        // Only the first line of the text is shown. A code that has no text is shown as it is.
        const problem = readTexts('en', host)[error]?.split('<br>')[0] ?? error;
        return reply.type('text/html').send(showForm(address, given, problem));
      }
      people.register(owner ?? people.findByEmail(username) ?? people.add(username, password), fields);
      return reply.type('text/html').send(returnPage('zelvarin://done'));
    });
  }
};
