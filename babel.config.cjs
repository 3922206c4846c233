module.exports = (api) => {
  const isDevPage = api.caller((caller) => caller?.platform === 'web' && caller.isDev === true);
  return { presets: ['babel-preset-expo'], plugins: isDevPage ? ['./scripts/reloadOnEdit.cjs'] : [] };
};
