import { defineConfig } from 'vitest/config';
import { ROOT, resolveAs } from './resolveAs.ts';
import { splitByIsolation } from './splitByIsolation.ts';

/** Logic, stores and view models, in plain Node as on the phone without its screen. */
export default defineConfig({
  root: ROOT,
  resolve: resolveAs('node'),
  define: { __DEV__: 'false' },
  test: {
    name: 'logic',
    environment: 'node',
    setupFiles: ['test/setup/fixClock.ts', 'test/setup/fenceNetwork.ts', 'test/setup/patience.ts'],
    projects: splitByIsolation(['{src,sandbox,scripts,test/setup,test/phone}/**/*.test.ts']),
  },
});
