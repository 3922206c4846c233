/*
 * Holds the table of funding methods and answers from it: the whole list, the names for one
 * account, and the pictures. The test for a single account and method is exported, so that an
 * order can be refused by the same table the list is made from.
 */
import { isDemo } from '../people/accounts.ts';
import type { SandboxAccount } from '../people/Person.ts';
import type { Routes } from './Routes.ts';

type FundingMethod = {
  key: string;
  name: string;
  title?: string;
  /**
   * Only an explicit false rules a method out. Leaving it out counts as available.
   */
  available?: boolean;
  /**
   * Leaving it out means that the method takes any currency.
   */
  currenciesEnabled?: readonly string[];
  hasFee: boolean;
  /** In the currency of the account. */
  feeAmount?: number;
  feeRate?: number;
};

/** One of each kind that the app has to tell apart. */
const METHODS: readonly FundingMethod[] = [
  {
    key: 'card',
    name: 'card',
    title: 'Credit or debit card',
    available: true,
    currenciesEnabled: ['USD', 'EUR', 'GBP', 'AUD'],
    hasFee: true,
    feeRate: 0.015,
  },
  { key: 'bank-transfer', name: 'Bank transfer', hasFee: false },
  {
    key: 'e-wallet',
    name: 'e-wallet',
    title: 'E-wallet',
    currenciesEnabled: ['USD', 'EUR'],
    hasFee: true,
    feeAmount: 2.5,
  },
  { key: 'instant-transfer', name: 'Instant transfer', available: false, hasFee: false },
  { key: 'voucher', name: 'Voucher', currenciesEnabled: ['ZAR'], hasFee: false },
  { key: 'cheque', name: 'Cheque', hasFee: false },
];

/** What the accounts themselves call their methods. No account takes cheques. */
const NAMES_OF_ACCOUNT: Readonly<Record<string, string>> = {
  card: 'Card',
  'bank-transfer': 'Bank transfer',
  'e-wallet': 'E-wallet',
  'instant-transfer': 'Instant transfer',
  voucher: 'Voucher',
};

/** On a ground of 96 by 72. */
const DRAWINGS: Readonly<Record<string, string>> = {
  card: `<rect width="96" height="72" rx="10" fill="#1f4fd8"/><path d="M0 16h96v13H0z" fill="#0b1f5c"/>
    <rect x="10" y="42" width="18" height="14" rx="3" fill="#f6c453"/><path d="M58 49h28" stroke="#fff" stroke-width="6" stroke-linecap="round"/>`,
  'bank-transfer': `<rect width="96" height="72" rx="10" fill="#0f766e"/>
    <path d="M48 11 20 27h56zM24 54h48v6H24zM28 32h7v18h-7zM44.5 32h7v18h-7zM61 32h7v18h-7z" fill="#fff"/>`,
  'e-wallet': `<rect width="96" height="72" rx="10" fill="#7c3aed"/><path d="M22 22h46a6 6 0 0 1 6 6v24a6 6 0 0 1-6 6H28a6 6 0 0 1-6-6z" fill="#fff"/>
    <path d="M22 22a6 6 0 0 1 6-6h36v6z" fill="#c4b5fd"/><circle cx="63" cy="40" r="5" fill="#7c3aed"/>`,
};

/**
 * Stricter than the account's own flag: demo and temporary accounts are turned down whatever it
 * says.
 */
const isFundable = (account: SandboxAccount): boolean =>
  !isDemo(account) && account.isFundable && !account.isTemporary;

/**
 * The key may be anything a request sent, and what equals no method's key gives false. For a
 * fundable EUR account card, e-wallet and bank-transfer pass, the last because it names no
 * currencies. Instant-transfer fails as unavailable, voucher because it takes ZAR alone, and
 * cheque because it is missing from the accounts' names.
 */
export const takesMethod = (account: SandboxAccount, key: unknown): boolean =>
  isFundable(account) &&
  METHODS.some(
    (method) =>
      method.key === key &&
      method.key in NAMES_OF_ACCOUNT &&
      method.available !== false &&
      (method.currenciesEnabled?.includes(account.currency) ?? true),
  );

/** By which ways money can be paid in, and which of them an account has. */
export const fundingMethods: Routes = (server, { people }) => {
  // Any signed-in person gets the full table, including methods that are unavailable or that no
  // account takes.
  server.get('/client-area/api/fundings/list/methods', ({ headers, host }, reply) => {
    if (!people.findByAuthorization(headers.authorization)) {
      return reply.code(401).send({ message: 'Unauthorized' });
    }
    // The picture's address uses the host the request came in on, so it works under whatever name
    // the caller reached the server. A method without a drawing gets no logo field at all.
    const getLogo = (key: string) =>
      key in DRAWINGS ? { logo: `http://${host}/client-area/pictures/${key}.svg` } : {};
    return reply.send(METHODS.map((method) => ({ ...method, ...getLogo(method.key) })));
  });
  server.get<{ Params: { id: string } }>(
    '/client-area/api/profile/account/:id/funding-methods',
    ({ headers, params }, reply) => {
      const person = people.findByAuthorization(headers.authorization);
      if (!person) return reply.code(401).send({ message: 'Unauthorized' });
      // Path parameters are text, hence the conversion of the id. Only the caller's own accounts
      // are searched, so another person's id gives the same 404 as one that does not exist.
      const account = person.accounts.find(({ id }) => String(id) === params.id);
      if (!account) return reply.code(404).send({ message: 'You have no such account' });
      // Currency plays no part here. It is takesMethod that compares it, once an order names a
      // method.
      return reply.send(isFundable(account) ? NAMES_OF_ACCOUNT : {});
    },
  );
  server.get<{ Params: { key: string } }>('/client-area/pictures/:key.svg', ({ params }, reply) => {
    // The key comes from the address, so only own properties count. Otherwise "constructor" would
    // be found on the object's prototype.
    if (!Object.hasOwn(DRAWINGS, params.key)) return reply.code(404).send({ message: 'No such picture' });
    const drawing = DRAWINGS[params.key];
    return reply
      .type('image/svg+xml')
      .header('Cache-Control', 'max-age=86400')
      .send(
        `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="72" viewBox="0 0 96 72">${drawing}</svg>`,
      );
  });
};
