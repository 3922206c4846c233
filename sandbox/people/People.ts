/*
 * Keeps the sandbox's people in memory and is where they are found, added, registered and given
 * accounts. Somebody new goes through add, which makes an identity, and then register, which makes
 * the client area's record. Changes are made on the shared Person and account objects, so whoever
 * holds one sees them at once.
 */
import { isDeepStrictEqual } from 'node:util';
import { createApplication, PARTS } from '../application/Application.ts';
import type { RegistrationFields } from '../application/judgeRegistration.ts';
import { demoAccount, liveAccount, temporaryAccount } from './accounts.ts';
import { createApplicant, createPeople } from './createPeople.ts';
import type { Person, SandboxAccount } from './Person.ts';
import { readToken } from './tokens.ts';

/**
 * A live account opened here starts empty, unlike the 10,000 that liveAccount gives by itself. The
 * changes come last, so a caller can still set a balance.
 */
const ACCOUNTS = {
  live: (login: number, changes: Partial<SandboxAccount>) =>
    liveAccount(login, { balance: 0, freeMargin: 0, ...changes }),
  demo: demoAccount,
  temporary: temporaryAccount,
};

/** Everybody who has an identity. */
export class People {
  private readonly people = createPeople();
  /**
   * Above the ids 1 to 18 that createPeople hands out.
   */
  private nextId = 100;
  /**
   * Above the logins that createPeople uses, the highest of which is 5111.
   */
  private nextLogin = 6000;

  get all(): readonly Person[] {
    return this.people;
  }

  /**
   * Stored addresses are in lower case, so the wanted one is brought into the same form. Without
   * an address nobody is found.
   */
  findByEmail(email: string | undefined): Person | undefined {
    const wanted = email?.trim().toLowerCase();
    return this.people.find((person) => person.email === wanted);
  }

  /**
   * Everybody has an identity, so undefined, as from a token without claims, finds nobody.
   */
  findByIdentity(identity: string | undefined): Person | undefined {
    return this.people.find((person) => person.identity === identity);
  }

  /** Whose valid access token a request carries. */
  findByAuthorization(header: string | undefined): Person | undefined {
    const claims = readToken(header?.replace(/^Bearer /, ''), 'access');
    return this.findByIdentity(claims?.sub);
  }

  /**
   * Does not look for an existing address. The new person has every part of the application
   * pending and no user until register is called.
   */
  add(email: string, password: string): Person {
    const id = this.takeId();
    const person = {
      email: email.trim().toLowerCase(),
      password,
      identity: `auth0|${id}`,
      application: createApplication(PARTS),
      accounts: [],
    };
    this.people.push(person);
    return person;
  }

  /** Whether somebody else has registered with this address or number. */
  isRegistered(contact: { email: string } | { phone: string }, person?: Person): boolean {
    // An address is compared after trimming and in lower case, a phone number exactly as it is
    // written.
    const isMeant = (other: Person) =>
      'email' in contact
        ? other.email === contact.email.trim().toLowerCase()
        : other.user?.phone === contact.phone;
    return this.people.some((other) => other !== person && other.user && isMeant(other));
  }

  /** Gives somebody with an identity a record in the client area. False if it was made from another form. */
  register(person: Person, fields: RegistrationFields): boolean {
    // Sending the same form again counts as success and changes nothing. The first form stays in
    // force.
    if (person.user) return isDeepStrictEqual(person.registration, fields);
    person.registration = fields;
    person.user = createApplicant(this.takeId(), fields);
    return true;
  }

  openAccount(
    person: Person,
    kind: 'live' | 'demo' | 'temporary',
    changes: Partial<SandboxAccount> = {},
  ): SandboxAccount {
    const account = ACCOUNTS[kind](this.takeLogin(), changes);
    person.accounts.push(account);
    return account;
  }

  /** The account keeps its number and its money, and gets the login of a real one. */
  promoteAccount(account: SandboxAccount): void {
    // Only the login and the name are taken from this passing live account. A temporary account
    // 5021 keeps id 21 but may become login 6000, "Live #1000", so afterwards the id no longer
    // follows from the login.
    const { login, accountName } = liveAccount(this.takeLogin(), {});
    Object.assign(account, { login, accountName, isTemporary: false });
  }

  private takeLogin(): number {
    const login = this.nextLogin;
    this.nextLogin += 1;
    return login;
  }

  /**
   * Identities and client records share this counter: if add takes 100, a register right after it
   * takes 101.
   */
  private takeId(): number {
    const id = this.nextId;
    this.nextId += 1;
    return id;
  }
}
