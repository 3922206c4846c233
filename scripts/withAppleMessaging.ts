import withMessagingLibrary from '@react-native-firebase/app/app.plugin.js';
import {
  type ConfigPlugin,
  type ExportedConfig,
  withPodfile,
  withPodfileProperties,
} from 'expo/config-plugins';

/** Has `expo prebuild` take the library that gets an iPhone its token of the messaging service. */
// Needed until @react-native-firebase/app's own plugin sets up frameworks, and does without Android's file.
const withAppleMessaging: ConfigPlugin = (config: ExportedConfig) => {
  const android = { ...config.mods?.android };
  let result: ExportedConfig = withMessagingLibrary(config, {});
  // What it does for Android needs Android's own file, and is done already where that is there.
  result.mods = { ...result.mods, android };

  // The service's libraries are Swift packages. Only frameworks can share them.
  result = withPodfileProperties(result, (mod) => {
    mod.modResults['ios.useFrameworks'] = 'dynamic';
    return mod;
  });
  return withPodfile(result, (mod) => {
    // Google's sign-in uses some of them too. From another source they would be there twice.
    mod.modResults.contents = `$RNGoogleSigninDependencyManager = 'spm'\n${mod.modResults.contents}`;
    return mod;
  });
};

export default withAppleMessaging;
