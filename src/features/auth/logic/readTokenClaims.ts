type Claims = Readonly<Record<string, unknown>>;

const decodeBase64Url = (text: string): string => {
  const bytes = atob(text.replaceAll('-', '+').replaceAll('_', '/'));
  return decodeURIComponent(
    Array.from(bytes, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`).join(''),
  );
};

/** What a token says about its owner; nothing when it cannot be read. Its signature is the servers' business. */
export const readTokenClaims = (token: string | undefined): Claims | undefined => {
  try {
    const claims: unknown = JSON.parse(decodeBase64Url(token?.split('.')[1] ?? ''));
    return typeof claims === 'object' && claims !== null ? (claims as Claims) : undefined;
  } catch {
    return undefined;
  }
};
