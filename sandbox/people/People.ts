import { demoAccount, liveAccount } from './accounts.ts';
import { createPeople, createUser } from './createPeople.ts';
import type { Person, SandboxAccount } from './Person.ts';
import { readToken } from './tokens.ts';

/** Everybody who has an identity. */
export class People {
  private readonly people = createPeople();
  private nextId = 100;
  private nextLogin = 6000;

  get all(): readonly Person[] {
    return this.people;
  }

  findByEmail(email: string | undefined): Person | undefined {
    const wanted = email?.trim().toLowerCase();
    return this.people.find((person) => person.email === wanted);
  }

  findByIdentity(identity: string | undefined): Person | undefined {
    return this.people.find((person) => person.identity === identity);
  }

  /** Whose valid access token a request carries. */
  findByAuthorization(header: string | undefined): Person | undefined {
    const claims = readToken(header?.replace(/^Bearer /, ''), 'access');
    return this.findByIdentity(claims?.sub);
  }

  add(email: string, password: string): Person {
    const id = this.takeId();
    const person = { email: email.trim().toLowerCase(), password, identity: `auth0|${id}`, accounts: [] };
    this.people.push(person);
    return person;
  }

  /** Gives somebody with an identity a record in the client area. */
  register(person: Person, firstName = person.email.split('@')[0]!): void {
    person.user ??= createUser(this.takeId(), firstName, 'lead_1');
  }

  openAccount(person: Person, kind: 'live' | 'demo'): SandboxAccount {
    const login = this.nextLogin;
    this.nextLogin += 1;
    const account = kind === 'live' ? liveAccount(login, { balance: 0, freeMargin: 0 }) : demoAccount(login);
    person.accounts.push(account);
    return account;
  }

  /** First comes the knowledge check. Then the broker reads the application, and is never done. */
  continueApplication(person: Person): void {
    const { user, verification } = person;
    if (!user || user.status === 'client') return;
    if (verification?.quiz === 'uninitialized') person.verification = { ...verification, quiz: 'verified' };
    else user.status = 'lead_5';
  }

  private takeId(): number {
    const id = this.nextId;
    this.nextId += 1;
    return id;
  }
}
