/** The reason that the identity provider gave for a failure, if it gave one. */
export const extractAuth0ErrorCode = (error: unknown): string | undefined => {
  if (typeof error !== 'object' || error === null) return undefined;
  const { json, code } = error as { json?: { error?: unknown } | null; code?: unknown };
  if (typeof json?.error === 'string') return json.error;
  return typeof code === 'string' ? code : undefined;
};
