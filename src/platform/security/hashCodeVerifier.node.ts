import { createHash } from 'node:crypto';

export const hashCodeVerifier = async (verifier: string): Promise<string> =>
  createHash('sha256').update(verifier).digest('base64url');
