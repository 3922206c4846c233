const HIDDEN = '***';

const SECRET_NAME = /token|password|passcode|secret|authorization|credential|^pin(_?code)?$/i;

/** In the order in which they are hidden. The first group is what stays. */
const SECRETS_IN_TEXT = [
  /\b(Bearer\s+)[\w.~+/=-]+/gi,
  /()\beyJ[\w-]+(?:\.[\w-]*)+/g,
  /([?&]code=)[^&#\s"']+/gi,
  // A quoted one may hold any character, so it goes up to its closing quote.
  /\b((?:[\w-]*(?:token|password|passcode|secret)|pin)["']?\s*[=:]\s*)(?:"(?:[^"\\]|\\.)*"?|'(?:[^'\\]|\\.)*'?|[^&#\s"',;}]+)/gi,
];

/** The text without what looks like a token or a password. */
export const maskSecrets = (text: string): string =>
  SECRETS_IN_TEXT.reduce((masked, secret) => masked.replace(secret, `$1${HIDDEN}`), text);

const describeError = (error: Error): string => {
  const stack = error.stack ?? '';
  // Some engines leave the message out of the stack.
  return stack.includes(error.message) ? stack || String(error) : `${error}\n${stack}`;
};

const describe = (detail: unknown): string => {
  if (detail instanceof Error) return describeError(detail);
  if (typeof detail !== 'object' || detail === null) return String(detail);
  try {
    return JSON.stringify(detail, (name, value) => {
      if (SECRET_NAME.test(name)) return HIDDEN;
      const kept = value instanceof Error ? String(value) : value;
      // Here, for the quotes of a text within a text are no longer recognised once they are escaped.
      return typeof kept === 'string' ? maskSecrets(kept) : kept;
    });
  } catch {
    return String(detail);
  }
};

/** What a log line says of a value that came with it. */
export const describeDetail = (detail: unknown): string => maskSecrets(describe(detail));
