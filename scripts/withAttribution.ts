import { type ConfigPlugin, withPodfile } from 'expo/config-plugins';

/**
 * Has `expo prebuild` take the attribution service without its part that knows people again in other apps. Only for
 * that part would an iPhone have to ask whether the app may track its user.
 * Needed until react-native-appsflyer's own plugin can do this alone: it also rewrites the app's delegate.
 */
const withAttribution: ConfigPlugin = (config) =>
  withPodfile(config, (mod) => {
    mod.modResults.contents = `$RNAppsFlyerStrictMode = true\n${mod.modResults.contents}`;
    return mod;
  });

export default withAttribution;
