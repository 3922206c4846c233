/** What must be the same for an update over the air to fit a build. */
module.exports = {
  // This page lies packaged in the app, and the app's code speaks with it.
  extraSources: [{ type: 'dir', filePath: 'src/chart-page', reasons: ['packagedPage'] }],
  // Settings and versions come with the update.
  sourceSkips: ['ExpoConfigExtraSection', 'ExpoConfigVersions', 'PackageJsonScriptsAll', 'GitIgnore'],
  ignorePaths: ['environments/**', '**/*.test.ts'],
};
