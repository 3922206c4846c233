import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath } from 'node:url';

const SOURCES = new URL('../../src/', import.meta.url);

/** As in the tests, Node's own variant of a file comes first. */
const ENDINGS = ['.node.ts', '.ts'];

// The app's sources name each other without endings and through the alias `#/`, for its bundler. Once this file
// is loaded, a dynamic `import()` finds them in plain Node too, and with them the MobX of a production build.
registerHooks({
  resolve(specifier, context, nextResolve) {
    const { parentURL = '' } = context;
    if (parentURL.includes('/node_modules/')) return nextResolve(specifier, context);
    if (specifier === 'mobx') return nextResolve('mobx/dist/mobx.esm.production.min.js', context);
    if (!/^(#\/|\.)/.test(specifier)) return nextResolve(specifier, context);
    const url = specifier.startsWith('#/')
      ? new URL(specifier.slice(2), SOURCES)
      : new URL(specifier, parentURL);
    const ending = ENDINGS.find((end) => existsSync(fileURLToPath(`${url}${end}`))) ?? '';
    return nextResolve(`${url}${ending}`, context);
  },
});
