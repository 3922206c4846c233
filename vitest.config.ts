import { fileURLToPath } from 'node:url';
import { transformAsync } from '@babel/core';
import { defineConfig, type Plugin } from 'vitest/config';

const source = fileURLToPath(new URL('./src/', import.meta.url));
const alias = [{ find: /^#\//, replacement: source }];

const scriptEndings = ['.mjs', '.js', '.ts', '.tsx', '.json'];
const withVariant = (variant: string) => [
  ...scriptEndings.map((end) => `.${variant}${end}`),
  ...scriptEndings,
];

/** Animations on the UI thread are marked at build time; the tests need the same marks as the app. */
const worklets = (): Plugin => ({
  name: 'worklets',
  enforce: 'pre',
  async transform(code, id) {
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

export default defineConfig({
  test: {
    projects: [
      {
        // Logic, stores and view models, in plain Node as on the phone without its screen.
        resolve: { alias, extensions: withVariant('node') },
        define: { __DEV__: 'false' },
        test: {
          name: 'logic',
          environment: 'node',
          include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
        },
      },
      {
        // Views, drawn as in the browser.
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
          extensions: withVariant('web'),
          mainFields: ['browser', 'module', 'main'],
        },
        define: { __DEV__: 'false' },
        test: {
          name: 'views',
          environment: 'happy-dom',
          include: ['src/**/*.test.tsx'],
          setupFiles: ['test/viewEnvironment.ts'],
          server: { deps: { inline: [/react-native/, /@react-navigation/, /expo/, /@gorhom/, /@shopify/] } },
        },
      },
      {
        // The whole app in a browser against the sandbox, the way a person would use it.
        test: {
          name: 'journeys',
          environment: 'node',
          include: ['test/journeys/**/*.test.ts'],
          globalSetup: ['test/buildApp.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
