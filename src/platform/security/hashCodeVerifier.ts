import { CryptoDigestAlgorithm, CryptoEncoding, digestStringAsync } from 'expo-crypto';

/** The fingerprint by which the identity provider knows again who opened its page. */
export const hashCodeVerifier = async (verifier: string): Promise<string> => {
  const hash = await digestStringAsync(CryptoDigestAlgorithm.SHA256, verifier, {
    encoding: CryptoEncoding.BASE64,
  });
  return hash.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');
};
