import { createHmac, timingSafeEqual } from 'node:crypto';

// Tokens outlive a restart of the sandbox, as those of a real provider would.
const KEY = 'sandbox';

/** Taken once, so that a test which sets the phone's clock leaves the broker's alone. */
export const brokerNow = Date.now;

export type Claims = { readonly kind: string; readonly sub: string; readonly exp: number } & Readonly<
  Record<string, unknown>
>;

const HAND_OVER_SECONDS = 600;

const encode = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');

const sign = (text: string): string => createHmac('sha256', KEY).update(text).digest('base64url');

export const createToken = (claims: Claims): string => {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${sign(content)}`;
};

/** The claims of a token of this kind, if the sandbox has made it and its time is not over. */
export const readToken = (token: string | undefined, kind: string): Claims | undefined => {
  const [header = '', payload = '', signature = ''] = token?.split('.') ?? [];
  const expected = Buffer.from(sign(`${header}.${payload}`));
  const given = Buffer.from(signature);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims;
  return claims.kind === kind && claims.exp * 1000 > brokerNow() ? claims : undefined;
};

/** Signs somebody in on the pages of the client area. */
export const createHandOver = ({ identity: sub }: { identity: string }): string =>
  createToken({ kind: 'hand-over', sub, exp: Math.floor(brokerNow() / 1000) + HAND_OVER_SECONDS });
