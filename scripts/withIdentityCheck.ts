import { appendFile } from 'node:fs/promises';
import { join } from 'node:path';
import {
  type ConfigPlugin,
  withDangerousMod,
  withInfoPlist,
  withPodfile,
  withProjectBuildGradle,
} from 'expo/config-plugins';
import type { BuildEnvironment } from '../environments/buildEnvironment.ts';

/** Why the phone asks the user for what the check of an identity needs. */
const REASONS = {
  NSCameraUsageDescription:
    'Take pictures of your identity document and of your face to verify your identity.',
  NSLocationWhenInUseUsageDescription: 'Confirm your location to verify your identity.',
  NSMicrophoneUsageDescription: 'Record a short video to verify your identity.',
  NSPhotoLibraryUsageDescription: 'Choose pictures of your documents to verify your identity.',
};

/** On Android the provider tells how far a check is by the name of a class, and a release build would shorten it. */
const KEPT_NAMES = `
-keep class com.sumsub.sns.core.data.model.SNSSDKState* { *; }
-keepattributes InnerClasses,EnclosingMethod
`;

/**
 * Has `expo prebuild` prepare both projects for the provider's check of identities. Where the builds find its
 * libraries is no option of this plugin: the apps carry those along, and an address may hold a password.
 */
const withIdentityCheck: ConfigPlugin = (config) => {
  const {
    IDENTITY_CHECK_MAVEN_REPOSITORY: mavenRepository,
    // Separated by blanks, the usual one among them: naming one takes that away.
    IDENTITY_CHECK_POD_SOURCES: podSources,
  }: BuildEnvironment = process.env;
  let result = withInfoPlist(config, (mod) => {
    Object.assign(mod.modResults, REASONS);
    return mod;
  });
  result = withDangerousMod(result, [
    'android',
    async (mod) => {
      await appendFile(join(mod.modRequest.platformProjectRoot, 'app/proguard-rules.pro'), KEPT_NAMES);
      return mod;
    },
  ]);
  if (mavenRepository) {
    result = withProjectBuildGradle(result, (mod) => {
      const repository = `allprojects { repositories { maven { url ${JSON.stringify(mavenRepository)} } } }`;
      mod.modResults.contents += `\n${repository}\n`;
      return mod;
    });
  }
  if (podSources) {
    result = withPodfile(result, (mod) => {
      const sources = podSources.split(' ').map((source) => `source '${source}'`);
      mod.modResults.contents = `${sources.join('\n')}\n${mod.modResults.contents}`;
      return mod;
    });
  }
  return result;
};

export default withIdentityCheck;
