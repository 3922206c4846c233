/** Who may import whom. `import type` does not count. */
const noTypes = { dependencyTypesNot: ['type-only'] };

/** Folders below features/<name>/ that run in plain Node. */
const WITHOUT_SCREEN =
  '^src/(state|logging|network|protocol|test-ids|(toasts|modal-host|features/[^/]+)/(logic|stores|view-models))/';

module.exports = {
  forbidden: [
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true, viaOnly: noTypes } },
    {
      name: 'app-is-the-top',
      comment: 'src/app composes everything; nobody imports it.',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/app/' },
      to: { path: '^src/app/', ...noTypes },
    },
    {
      name: 'stores-without-screen',
      comment:
        'Logic, stores and view models run without React. What they need of the phone is in src/platform.',
      severity: 'error',
      from: { path: WITHOUT_SCREEN, pathNot: '[.]test[.]tsx?$|/use[A-Z][^/]*[.]ts$' },
      to: {
        path: '^node_modules/(react|react-native|expo|@react-navigation|mobx-react-lite)(-|/)|^src/.*(/use[A-Z][^/]*[.]ts|[.]tsx)$',
        ...noTypes,
      },
    },
    {
      name: 'screens-are-private',
      comment: "Another feature's logic, stores, view models and components are open; its screens are not.",
      severity: 'error',
      from: { path: '^src/features/([^/]+)/' },
      to: { path: '^src/features/[^/]+/screens/', pathNot: '^src/features/$1/', ...noTypes },
    },
    {
      name: 'features-are-on-top',
      comment: 'What every feature uses lies below the features, and is handed what it needs of them.',
      severity: 'error',
      from: { path: '^src/(?!app/|catalogue/|features/)', pathNot: '[.]test[.]tsx?$' },
      to: { path: '^src/features/', ...noTypes },
    },
    {
      name: 'newer-kit-stands-alone',
      comment: 'The older kit builds on the newer one, so that it can go one day.',
      severity: 'error',
      from: { path: '^src/ui-kit/' },
      to: { path: '^src/legacy-ui/', ...noTypes },
    },
    {
      name: 'kits-know-no-store',
      severity: 'error',
      from: { path: '^src/(ui-kit|legacy-ui)/' },
      to: { path: '^src/(root|features|navigation|network|localisation|toasts|modal-host)/', ...noTypes },
    },
    {
      name: 'network-knows-no-feature',
      severity: 'error',
      from: { path: '^src/(network|protocol)/' },
      to: { path: '^src/(?!(network|protocol|platform|logging|state)/)', ...noTypes },
    },
    {
      name: 'ground-knows-nothing-above',
      severity: 'error',
      from: { path: '^src/(platform|logging|state)/' },
      to: { path: '^src/(?!(platform|logging|state)/)', ...noTypes },
    },
    {
      name: 'chart-page-stands-alone',
      comment: 'The chart page is a program of its own.',
      severity: 'error',
      from: { path: '^src/chart-page/', pathNot: '[.]test[.]tsx?$' },
      to: { path: '^src/(?!chart-page/)', ...noTypes },
    },
    {
      name: 'chart-page-is-only-spoken-to',
      comment: 'The app shares the types of the messages with it, and no code.',
      severity: 'error',
      from: { path: '^src/(?!chart-page/)', pathNot: '[.]test[.]tsx?$' },
      to: { path: '^src/chart-page/|^node_modules/(lightweight-charts|trading-signals)/', ...noTypes },
    },
    {
      name: 'app-knows-no-sandbox',
      severity: 'error',
      from: { path: '^src/', pathNot: '[.]test[.]tsx?$' },
      to: { path: '^(sandbox|scripts|test)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '^src/protocol/generated/' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: {
      extensions: ['.ts', '.tsx', '.js', '.json'],
      conditionNames: ['import', 'default'],
    },
  },
};
