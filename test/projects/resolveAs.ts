import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

const SCRIPT_ENDINGS = ['.mjs', '.js', '.ts', '.tsx', '.json'];

/** Finds modules as the app's bundler does for a platform. */
export const resolveAs = (variant: 'node' | 'web') => ({
  alias: [{ find: /^#\//, replacement: `${ROOT}src/` }],
  extensions: [...SCRIPT_ENDINGS.map((end) => `.${variant}${end}`), ...SCRIPT_ENDINGS],
});
