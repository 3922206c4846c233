/*
 * Puts money into accounts by two paths, pages that take a form and endpoints that take JSON. Both
 * turn an account and an amount into a deposit through the same check, and whatever fails it never
 * reaches the desk. The demo endpoint and the two deposit pages book at once. The fundings
 * endpoint only stores the deposit under an order number, and posting the confirmation page for
 * that number books it. The stored orders and the counter live as long as the registered routes
 * do.
 */
import { fromCents } from '../desk/money.ts';
import { clientAreaPage, type Fields, findVisitor } from '../pages/clientAreaPage.ts';
import { returnPage } from '../pages/page.ts';
import { isDemo } from '../people/accounts.ts';
import type { Person, SandboxAccount } from '../people/Person.ts';
import { takesMethod } from './fundingMethods.ts';
import type { Routes } from './Routes.ts';

type Deposit = { account: SandboxAccount; amount: number };

/**
 * The check, the refusal text and the form field all use this limit, so they cannot drift apart.
 * The limit itself is still accepted.
 */
const LARGEST = 1_000_000;
const FIRST_ORDER_NUMBER = 1001;
const REFUSAL = { message: `Name one of your accounts and an amount from 0.01 to ${LARGEST}` };
const AMOUNT_FIELD = `<input name="amount" type="number" min="0.01" max="${LARGEST}" step="0.01" aria-label="Amount" placeholder="Amount">`;

/** An applicant may pay in on the page before the account is a real one. */
const listLive = (person: Person | undefined): SandboxAccount[] =>
  person?.accounts.filter((account) => !isDemo(account) && account.isFundable) ?? [];

/**
 * The login is compared strictly, so a value of another type than the stored one finds nothing.
 */
const findDemo = (person: Person | undefined, login: unknown): SandboxAccount | undefined =>
  person?.accounts.find((account) => isDemo(account) && account.login === login);

/**
 * Both ends of the range count. The type check turns away a JSON string such as "50", so the pages
 * convert their text with Number first. A missing form field becomes NaN there, which fails the
 * comparisons.
 */
const readDeposit = (account: SandboxAccount | undefined, amount: unknown): Deposit | undefined =>
  account && typeof amount === 'number' && amount >= 0.01 && amount <= LARGEST
    ? { account, amount }
    : undefined;

/** The client area's ways to put money into an account. */
export const deposits: Routes = (server, { people, desk }) => {
  /** By order number, until they are confirmed on their page. */
  const ordered = new Map<string, Deposit>();
  // Grows only when an order is accepted, so the first two are D-1001 and D-1002.
  let nextOrderNumber = FIRST_ORDER_NUMBER;

  /** A page that is finished without an amount only leads back. */
  const addPage = (
    path: string,
    form: (visitor: Person | undefined) => string,
    take: (visitor: Person | undefined, fields: Fields) => Deposit | undefined,
  ) => {
    server.get(path, ({ url, query }, reply) => {
      const visitor = findVisitor(people, query as Fields);
      return reply
        .type('text/html')
        .send(clientAreaPage(url.split('?')[0]!, query as Fields, visitor, form(visitor)));
    });
    server.post(path, ({ body, params }, reply) => {
      // The path's values are spread last and win over form fields of the same name: a post to the
      // deposit page of login 77 pays into 77 even if its form says 88.
      const fields = { ...(body as Fields), ...(params as Fields) };
      const deposit = take(findVisitor(people, fields), fields);
      if (deposit) desk.deposit(deposit.account, deposit.amount);
      return reply.type('text/html').send(returnPage('zelvarin://done'));
    });
  };

  addPage(
    '/accounts/demo/:login/deposit',
    () => AMOUNT_FIELD,
    (visitor, { login, amount }) => readDeposit(findDemo(visitor, login), Number(amount)),
  );
  addPage(
    '/wallet/deposit/account',
    (visitor) => {
      // HTML lets an option go without its end tag. An unknown visitor has no live accounts and
      // gets an empty list.
      const options = listLive(visitor).map(
        ({ login, currency }) => `<option value="${login}">${login} (${currency})`,
      );
      return `<select name="login" aria-label="Account">${options.join('')}</select>${AMOUNT_FIELD}`;
    },
    (visitor, { login, amount }) =>
      readDeposit(
        listLive(visitor).find((account) => account.login === login),
        Number(amount),
      ),
  );
  addPage(
    '/wallet/deposit/confirm/:orderNumber',
    () => '',
    (visitor, { orderNumber = '' }) => {
      const deposit = ordered.get(orderNumber);
      // Ownership is tested by object identity, so the stored account must be the very object in
      // the visitor's list. An order that belongs to somebody else stays stored for its owner.
      if (!deposit || !visitor?.accounts.includes(deposit.account)) return undefined;
      // Removed before it is booked, so sending the page twice pays in once.
      ordered.delete(orderNumber);
      return deposit;
    },
  );

  server.post('/client-area/api/fundings', ({ headers, body }, reply) => {
    const person = people.findByAuthorization(headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    const { account, amount, paymentMethod } = (body ?? {}) as Record<string, unknown>;
    const deposit = readDeposit(
      listLive(person).find(({ id, isTemporary }) => id === account && !isTemporary),
      amount,
    );
    if (!deposit) return reply.code(422).send(REFUSAL);
    // Comes after the deposit check because it needs the account that was found, and before the
    // counter moves, so a refused method uses up no number.
    if (!takesMethod(deposit.account, paymentMethod)) {
      return reply.code(422).send({ message: 'The account cannot be funded that way' });
    }
    const orderNumber = `D-${nextOrderNumber++}`;
    ordered.set(orderNumber, deposit);
    return reply.send({ orderNumber });
  });
  server.patch('/client-area/api/accounts/demo/deposit', ({ headers, body }, reply) => {
    const person = people.findByAuthorization(headers.authorization);
    if (!person) return reply.code(401).send({ message: 'Unauthorized' });
    const { login, amount } = (body ?? {}) as Record<string, unknown>;
    const deposit = readDeposit(findDemo(person, login), amount);
    if (!deposit) return reply.code(422).send(REFUSAL);
    desk.deposit(deposit.account, deposit.amount);
    // Read after the deposit, so the answer includes it. It is sent as text with two decimals,
    // such as "150.00".
    const balance = fromCents(desk.read(deposit.account).balance).toFixed(2);
    return reply.send({ login, balance, currency: deposit.account.currency });
  });
};
