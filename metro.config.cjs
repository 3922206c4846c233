const { getDefaultConfig } = require('expo/metro-config');
const { arrangeScripts } = require('./scripts/arrangeScripts.ts');

const config = getDefaultConfig(__dirname);

// A module is evaluated when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

/**
 * Parts of libraries that nothing in this app uses, and that would travel with the first page: it has headers, tabs, a
 * drawer and addresses of its own. Whatever comes to use one fails when it is drawn, and must leave this list.
 * Needed until expo leaves unused code out by itself (`EXPO_UNSTABLE_TREE_SHAKING`).
 */
const UNUSED_IN_BROWSERS = [
  /\/react-native-web\/.*\/Animated(FlatList|SectionList)\.js$/,
  /\/@react-navigation\/.*\/(Header|Badge|Button|BottomTabItem|DrawerItem|getStateFromPath|getPathFromState)\.js$/,
  /\/@bufbuild\/protobuf\/.*\/wire\/(size-delimited|text-format)\.js$/,
];

// A journey starts the app as it is where the bundler no longer tells enough to arrange its scripts.
const isPlain = !!process.env.PLAIN_SCRIPTS;

config.resolver.resolveRequest = (context, name, platform) => {
  const module = context.resolveRequest(context, name, platform);
  const isUnused =
    platform === 'web' && !isPlain && UNUSED_IN_BROWSERS.some((path) => path.test(module.filePath));
  return isUnused ? { type: 'empty' } : module;
};

const { customSerializer } = config.serializer;
if (customSerializer) {
  config.serializer.customSerializer = async (...bundle) => {
    const written = await customSerializer(...bundle);
    const isForBrowsers = bundle[2]?.transformOptions?.platform === 'web';
    return isForBrowsers && written.artifacts
      ? { ...written, artifacts: arrangeScripts(written.artifacts, isPlain) }
      : written;
  };
}

module.exports = config;
