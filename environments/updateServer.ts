import { relative } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import type { BuildEnvironment } from './buildEnvironment.ts';

/** From where a build takes new code over the air. Without an address it takes none. */
export const updateServer = (
  channel: string,
  { OTA_UPDATES_ADDRESS: url, OTA_UPDATES_CERTIFICATE: certificate }: BuildEnvironment,
): Pick<ExpoConfig, 'updates' | 'runtimeVersion'> => {
  if (!url) return {};
  if (!certificate) {
    throw new Error(
      'OTA_UPDATES_ADDRESS needs OTA_UPDATES_CERTIFICATE, the file of the certificate that new code is signed for. The app runs no code that nobody has signed.',
    );
  }
  return {
    // Native libraries and packaged files come with a build only. See fingerprint.config.cjs.
    runtimeVersion: { policy: 'fingerprint' },
    updates: {
      url,
      requestHeaders: { 'expo-channel-name': channel },
      codeSigningCertificate: relative('', certificate),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      // The app itself looks for updates. The phone does only when newer code keeps the app from starting.
      checkAutomatically: 'ON_ERROR_RECOVERY',
    },
  };
};
