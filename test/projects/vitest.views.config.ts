/*
 * Runs the view tests under `src/` in happy-dom, with react-native-web in place of react-native.
 * Source that mentions react-native-reanimated first passes through the Babel plugin for worklets,
 * and `splitByIsolation` decides which test files share a process.
 */
import { transformAsync } from '@babel/core';
import { defineConfig, type Plugin } from 'vitest/config';
import { ROOT, resolveAs } from './resolveAs.ts';
import { splitByIsolation } from './splitByIsolation.ts';

/** Animations on the UI thread are marked at build time; the tests need the same marks as the app. */
const worklets = (): Plugin => ({
  name: 'worklets',
  enforce: 'pre',
  // Runs before Vite's own transforms because of `enforce`, so Babel still meets TypeScript and
  // JSX and needs both parser plugins.
  async transform(code, id) {
    // With `undefined` the code stays as it is.
    if (id.includes('node_modules') || !code.includes('react-native-reanimated')) return undefined;
    const result = await transformAsync(code, {
      filename: id,
      configFile: false,
      babelrc: false,
      sourceMaps: true,
      parserOpts: { plugins: ['typescript', 'jsx'] },
      plugins: ['react-native-worklets/plugin'],
    });
    return result?.code ? { code: result.code, map: result.map } : undefined;
  },
});

/**
 * Endings with `.web` come first, so `Chart.web.tsx` would win over `Chart.tsx`.
 */
const { alias, extensions } = resolveAs('web');

/** Views, drawn as in the browser. */
export default defineConfig({
  root: ROOT,
  plugins: [worklets()],
  resolve: {
    alias: [
      ...alias,
      { find: /^react-native$/, replacement: 'react-native-web' },
      {
        find: '@react-native/assets-registry/registry',
        replacement: 'react-native-web/dist/modules/AssetRegistry',
      },
    ],
    extensions,
    mainFields: ['browser', 'module', 'main'],
  },
  define: { __DEV__: 'false' },
  test: {
    name: 'views',
    environment: 'happy-dom',
    setupFiles: [
      'test/setup/fixClock.ts',
      'test/setup/fenceNetwork.ts',
      'test/setup/patience.ts',
      'test/viewEnvironment.ts',
    ],
    server: { deps: { inline: [/react-native/, /@react-navigation/, /expo/, /@gorhom/, /@shopify/] } },
    projects: splitByIsolation(['src/**/*.test.tsx']),
  },
});
