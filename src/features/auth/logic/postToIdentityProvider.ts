import { IdentityProviderError, IdentityProviderUnreachableError } from './IdentityProviderError';

// The app shows nothing before it knows whether somebody is signed in, so this may not take long.
const TIMEOUT_MS = 10_000;

type Reply = Readonly<Record<string, unknown>>;

const exchange = async (address: string, form: Readonly<Record<string, string>>) => {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
  try {
    // Sent as a form, which browsers do not ask the provider about first.
    const reply = await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: new URLSearchParams(form).toString(),
      signal: controller.signal,
    });
    return { status: reply.status, isOk: reply.ok, text: await reply.text() };
  } finally {
    clearTimeout(timer);
  }
};

const parse = (text: string): Reply => {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? (value as Reply) : {};
  } catch {
    return {};
  }
};

/** What is sent and what comes back are secrets, so neither ever enters an error's message. */
export const postToIdentityProvider = async (
  address: string,
  form: Readonly<Record<string, string>>,
): Promise<Reply> => {
  const reply = await exchange(address, form).catch((cause: unknown) => {
    throw new IdentityProviderUnreachableError('The identity provider cannot be reached', { cause });
  });
  if (reply.isOk) return parse(reply.text);
  if (reply.status >= 500) {
    throw new IdentityProviderUnreachableError(`The identity provider answers with status ${reply.status}`);
  }
  throw new IdentityProviderError(reply.status, parse(reply.text));
};
