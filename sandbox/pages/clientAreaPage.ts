import type { People } from '../people/People.ts';
import type { Person } from '../people/Person.ts';
import { readToken } from '../people/tokens.ts';
import { escapeHtml, page } from './page.ts';

/** Of an address, or of a form that was sent. */
export type Fields = Readonly<Record<string, string | undefined>>;

const hide = (values: Fields): string =>
  Object.entries(values)
    .map(
      ([name, value = '']) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
    )
    .join('');

/** Whose session the app has handed over to the page. */
export const findVisitor = (people: People, { text1, handoff }: Fields): Person | undefined =>
  people.findByIdentity(readToken(text1 ?? handoff, 'hand-over')?.sub);

/** Its form goes to the page's own address, with all that the page was given. */
export const clientAreaPage = (
  address: string,
  query: Fields,
  visitor: Person | undefined,
  form = '',
): string =>
  page(
    `Client area: ${address}`,
    `<p>${visitor ? `Signed in as ${escapeHtml(visitor.email)}` : 'Not signed in'}</p>
    <form method="post" action="${escapeHtml(address)}">${hide(query)}${form}<button>Finish</button></form>
    <p><button class="plain" onclick="window.close()">Close</button></p>`,
  );
