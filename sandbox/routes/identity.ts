/*
 * Acts as the sign-in provider for the sandbox. The log-in page checks a person and sends the
 * browser back with a one-time code, which the token route trades for tokens. That route also
 * takes a password, a second factor or a refresh token. Codes, used refresh tokens and ended
 * log-ins are kept in the provider's memory. Whatever it will not allow is thrown as a refusal,
 * which the routes turn into a JSON answer or into the page with a message.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { isStrongPassword } from '../application/judgeRegistration.ts';
import { escapeHtml, page, returnPage } from '../pages/page.ts';
import type { Person } from '../people/Person.ts';
import { brokerNow, createToken, readToken } from '../people/tokens.ts';
import type { Sandbox } from '../Sandbox.ts';
import type { Routes } from './Routes.ts';

/**
 * Prefix of the claim that carries the user's id in access tokens. The claim is missing until the
 * person has registered.
 */
const CLAIMS_ADDRESS = 'https://claims.zelvarin.test';
/**
 * Life of id and access tokens, unless a fault in force sets another.
 */
const TOKEN_SECONDS = 3600;
const PIN_SECONDS = 300;
/**
 * Counted afresh at each renewal, because every new refresh token gets its own expiry.
 */
const REFRESH_SECONDS = 30 * 86_400;
/** A client that never got its new refresh token may use the old one again for so long. */
const REUSE_MS = 30_000;
/**
 * Only the app's scheme and local hosts may receive a code. The slash after host and port is
 * required, so a longer host name that merely starts with localhost does not match, and neither
 * does a bare host without a path.
 */
const RETURN_ADDRESS = /^(zelvarin:\/\/|https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)/;

type Form = Readonly<Record<string, string | undefined>>;

/** What the provider answers when it will not let somebody in. */
class Refusal extends Error {
  readonly status: number;
  readonly body: object;

  /**
   * The error code is also the exception's message, since the log-in page looks up its text by
   * that. The details are merged into the JSON body, which is how the mfa token travels.
   */
  constructor(status: number, error: string, details: object = {}) {
    super(error);
    this.status = status;
    this.body = { error, ...details };
  }
}

/**
 * The clock is in milliseconds and tokens count in seconds, rounded up: at 10,500 ms a life of 300
 * s ends at 311.
 */
const expiresIn = (seconds: number): number => Math.ceil(brokerNow() / 1000) + seconds;

/**
 * What redeemCode has to compare when the code comes back.
 */
type Code = { person: Person; challenge: string; redirectUri: string };

/** Signs people in: with a password, a second factor, a page of its own, or a token that renews another. */
class IdentityProvider {
  private readonly sandbox: Sandbox;
  private readonly codes = new Map<string, Code>();
  /**
   * From a token's jti to the time of its first use, in milliseconds of the broker's clock.
   */
  private readonly usedRefreshTokens = new Map<unknown, number>();
  /** Whose refresh token came back after its use. It may have been stolen, so none of the log-in counts any more. */
  private readonly endedLogIns = new Set<unknown>();

  constructor(sandbox: Sandbox) {
    this.sandbox = sandbox;
  }

  /** Whom a password lets in. Throws for a wrong one, and when a second factor is wanted. */
  checkPassword({ username, password }: Form, { isOnPage = false } = {}): Person {
    const person = this.sandbox.people.findByEmail(username);
    // The provider's own page is where people are verified.
    const isVerified = isOnPage && person?.refusal?.error === 'requires_verification';
    // A standing refusal comes before the password, so such a person sees it even after mistyping.
    if (person?.refusal && !isVerified) throw new Refusal(person.refusal.status, person.refusal.error);
    // An unknown e-mail and a wrong password get the same answer.
    if (!person || person.password !== password) throw new Refusal(403, 'invalid_grant');
    return person;
  }

  /**
   * Somebody without a pin passes, whatever was entered.
   */
  checkPin(person: Person, pin: string | undefined): void {
    if (person.pin && person.pin !== pin) throw new Refusal(403, 'invalid_grant');
  }

  createCode(code: Code): string {
    const id = randomUUID();
    this.codes.set(id, code);
    return id;
  }

  answer(form: Form): object {
    switch (form.grant_type) {
      case 'password': {
        const person = this.checkPassword(form);
        if (!person.pin) return this.issueTokens(person);
        // Stands for the password step that has just succeeded. Its kind keeps it from being read
        // as any other token, and its subject tells the next request whose pin to check.
        const claims = { kind: 'mfa', sub: person.identity, exp: expiresIn(PIN_SECONDS) };
        throw new Refusal(403, 'mfa_required', { mfa_token: createToken(claims) });
      }
      case 'http://auth0.com/oauth/grant-type/mfa-otp': {
        // A token that cannot be read yields no subject, so nobody is found and the answer is
        // expired_token.
        const person = this.sandbox.people.findByIdentity(readToken(form.mfa_token, 'mfa')?.sub);
        if (!person) throw new Refusal(403, 'expired_token');
        this.checkPin(person, form.otp);
        return this.issueTokens(person);
      }
      case 'authorization_code':
        return this.issueTokens(this.redeemCode(form));
      case 'refresh_token':
        return this.renewTokens(form.refresh_token);
      default:
        throw new Refusal(400, 'unsupported_grant_type');
    }
  }

  private redeemCode({ code = '', code_verifier = '', redirect_uri }: Form): Person {
    const known = this.codes.get(code);
    // Deleted before the checks, so a code can be tried once, even if that attempt fails.
    this.codes.delete(code);
    // This is PKCE: the client sent the hash when it asked for the code and now shows the value
    // behind it. Only the same hash and the same redirect address release the person.
    const challenge = createHash('sha256').update(code_verifier).digest('base64url');
    if (known?.challenge === challenge && known.redirectUri === redirect_uri) return known.person;
    throw new Refusal(403, 'invalid_grant');
  }

  private renewTokens(token: string | undefined): object {
    const claims = readToken(token, 'refresh');
    const person = this.sandbox.people.findByIdentity(claims?.sub);
    const { refuseRenewals, refuseUsedTokens, throttleRenewals } = this.sandbox.faults.inForce;
    // Refuses before anything is recorded, so a throttled client can try again with the same
    // token.
    if (throttleRenewals) throw new Refusal(429, 'too_many_requests');
    const usedAt = this.usedRefreshTokens.get(claims?.jti);
    // A token first used at 0 s may be used again at 20 s, but at 31 s it counts as spent. With
    // refuseUsedTokens even the second use at once is too late.
    const isSpent = usedAt !== undefined && (refuseUsedTokens || brokerNow() - usedAt > REUSE_MS);
    // Ends the whole log-in rather than the one token, so refresh tokens renewed from it fail from
    // now on as well.
    if (isSpent) this.endedLogIns.add(claims?.logIn);
    if (!claims || !person || refuseRenewals || this.endedLogIns.has(claims.logIn)) {
      throw new Refusal(403, 'invalid_grant');
    }
    // Keeps the time of the first use. Writing the present time would stretch the period of grace
    // with every repeat.
    this.usedRefreshTokens.set(claims.jti, usedAt ?? brokerNow());
    return this.issueTokens(person, claims.logIn);
  }

  /**
   * A fresh sign-in gets a new log-in id, while a renewal passes on the old one. That chain is
   * what lets renewTokens end all its descendants.
   */
  private issueTokens({ identity: sub, email, user }: Person, logIn: unknown = randomUUID()): object {
    const seconds = this.sandbox.faults.inForce.tokenSeconds ?? TOKEN_SECONDS;
    const exp = expiresIn(seconds);
    return {
      id_token: createToken({ kind: 'id', sub, exp, email, given_name: user?.firstName }),
      access_token: createToken({
        kind: 'access',
        sub,
        exp,
        jti: randomUUID(),
        ...(user && { [`${CLAIMS_ADDRESS}/userId`]: user.id }),
      }),
      refresh_token: createToken({
        kind: 'refresh',
        sub,
        exp: expiresIn(REFRESH_SECONDS),
        jti: randomUUID(),
        logIn,
      }),
      expires_in: seconds,
      token_type: 'Bearer',
    };
  }
}

/**
 * A code without an entry here is shown on the page as it stands.
 */
const PROBLEMS: Record<string, string> = { invalid_grant: 'Wrong e-mail, password or code.' };

const loginPage = (query: Form, people: readonly Person[], problem = ''): string => {
  const isSocial = query.connection !== undefined;
  // Identities begin with their connection and a bar, so a connection named "social" offers
  // "social|7" but not "other|7".
  const choices = people.filter(({ identity }) => !isSocial || identity.startsWith(`${query.connection}|`));
  // The request's parameters travel through the form as hidden fields, because the post needs the
  // redirect address, challenge and state again.
  const kept = Object.entries(query)
    .map(
      ([name, value = '']) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
    )
    .join('');
  return page(
    isSocial ? 'Choose an identity' : 'Log in',
    `<p class="problem" role="alert">${escapeHtml(PROBLEMS[problem] ?? problem)}</p>
    <form method="post" action="authorize">${kept}
      <input name="username" type="email" aria-label="E-mail" list="people" required
        value="${escapeHtml(query.login_hint ?? (isSocial ? (choices[0]?.email ?? '') : ''))}">
      <datalist id="people">${choices.map(({ email }) => `<option>${escapeHtml(email)}`).join('')}</datalist>
      ${isSocial ? '' : '<input name="password" type="password" aria-label="Password" value="sandbox" required>'}
      <input name="otp" inputmode="numeric" aria-label="Code" placeholder="Code, if you have a second factor">
      <button>Continue</button>
    </form>`,
  );
};

const refuse = (reply: FastifyReply, error: unknown) => {
  // Anything but a refusal is a real error and goes on to the server's own handling.
  if (!(error instanceof Refusal)) throw error;
  return reply.code(error.status).send(error.body);
};

/** `npm run phone` shows this page in a frame. From there no browser follows a link to an app. */
const leadBack = ({ headers }: FastifyRequest, reply: FastifyReply, address: string) =>
  headers['sec-fetch-dest'] === 'iframe' && !address.startsWith('http')
    ? reply.type('text/html').send(returnPage(address))
    : reply.redirect(address);

export const identity: Routes = (server, sandbox) => {
  const provider = new IdentityProvider(sandbox);
  // Fastify reads JSON by itself but not HTML forms, and would answer them with 415. Of a name
  // that is sent twice the last value stays.
  server.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    async (_request: unknown, body: string) => Object.fromEntries(new URLSearchParams(body)),
  );

  server.post('/identity/oauth/token', (request, reply) => {
    try {
      return reply.send(provider.answer((request.body ?? {}) as Form));
    } catch (error) {
      return refuse(reply, error);
    }
  });

  server.post('/identity/dbconnections/signup', (request, reply) => {
    const { email = '', password = '' } = (request.body ?? {}) as Form;
    // Signing up only adds the person. No tokens are returned, so a log-in has to follow.
    if (sandbox.people.findByEmail(email)) return reply.code(400).send({ code: 'invalid_signup' });
    if (!isStrongPassword(password)) return reply.code(400).send({ code: 'invalid_password' });
    sandbox.people.add(email, password);
    return reply.send({ email });
  });

  server.get('/identity/authorize', (request, reply) => {
    const query = request.query as Form;
    const { redirect_uri: redirectUri = '', state = '', prompt } = query;
    // Tested before anything else, since even an error is reported by sending the browser to this
    // address.
    if (!RETURN_ADDRESS.test(redirectUri)) return reply.code(400).send({ error: 'invalid_redirect_uri' });
    // No session is remembered between visits, so a request that forbids showing a page is told
    // that a log-in is needed.
    if (prompt === 'none') {
      return leadBack(
        request,
        reply,
        `${redirectUri}?${new URLSearchParams({ error: 'login_required', state })}`,
      );
    }
    return reply.type('text/html').send(loginPage(query, sandbox.people.all));
  });

  server.post('/identity/authorize', (request, reply) => {
    // The credentials are taken out here, so what is left can fill the hidden fields again if the
    // page has to be shown once more.
    const { username, password, otp, ...query } = (request.body ?? {}) as Form;
    const { redirect_uri: redirectUri = '', code_challenge: challenge = '', state = '', connection } = query;
    if (!RETURN_ADDRESS.test(redirectUri)) return reply.code(400).send({ error: 'invalid_redirect_uri' });
    try {
      const social = connection ? sandbox.people.findByEmail(username) : undefined;
      const person = social ?? provider.checkPassword({ username, password }, { isOnPage: true });
      // The second factor is checked for either way in, and before a code exists.
      provider.checkPin(person, otp);
      const code = provider.createCode({ person, challenge, redirectUri });
      return leadBack(request, reply, `${redirectUri}?${new URLSearchParams({ code, state })}`);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      // Somebody at a browser needs the form again rather than JSON, so a refusal becomes its
      // message.
      return reply.type('text/html').send(loginPage(query, sandbox.people.all, error.message));
    }
  });

  server.get('/identity/v2/logout', (request, reply) => {
    const { returnTo = '' } = request.query as Form;
    return RETURN_ADDRESS.test(returnTo) ? leadBack(request, reply, returnTo) : reply.code(400).send();
  });
};
