import { expect, it } from 'vitest';
import { hashCodeVerifier } from './hashCodeVerifier.node';
import { hashCodeVerifier as hashInBrowser } from './hashCodeVerifier.web';

it('a browser hashes a log-in as the identity provider does', async () => {
  const verifiers = Array.from({ length: 20 }, (_, index) => `${index}`.repeat(43));
  const [hashed, expected] = await Promise.all(
    [hashInBrowser, hashCodeVerifier].map((hash) => Promise.all(verifiers.map(hash))),
  );
  expect(hashed).toEqual(expected);
});
