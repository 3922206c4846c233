const DEV_PLUGINS = ['./scripts/keepStateOnEdit.cjs', './scripts/reloadOnEdit.cjs'];

module.exports = (api) => {
  const isDevPage = api.caller((caller) => caller?.platform === 'web' && caller.isDev === true);
  return { presets: ['babel-preset-expo'], plugins: isDevPage ? DEV_PLUGINS : [] };
};
