const { getDefaultConfig } = require('expo/metro-config');
const { arrangeScripts } = require('./scripts/arrangeScripts.ts');

const config = getDefaultConfig(__dirname);

// A module is evaluated when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

const { customSerializer } = config.serializer;
// A test starts the app as it is where the bundler no longer tells enough to arrange its scripts.
if (customSerializer && !process.env.PLAIN_SCRIPTS) {
  config.serializer.customSerializer = async (...bundle) => {
    const written = await customSerializer(...bundle);
    const isForBrowsers = bundle[2]?.transformOptions?.platform === 'web';
    return isForBrowsers && written.artifacts
      ? { ...written, artifacts: arrangeScripts(written.artifacts) }
      : written;
  };
}

module.exports = config;
