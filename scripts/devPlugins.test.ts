import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { runInNewContext } from 'node:vm';
import { expect, it, vi } from 'vitest';

const require = createRequire(import.meta.url);
const root = fileURLToPath(new URL('..', import.meta.url));
const { transformerPath, transformer } = require('../metro.config.cjs');

const useStores = () => {};

/** Runs a module as the bundler writes it, then replaces it as an edit does. */
const runAndEdit = async (file: string, source: string, build: { dev?: boolean; platform?: string } = {}) => {
  const { output } = await require(transformerPath).transform(transformer, root, file, Buffer.from(source), {
    type: 'module',
    dev: true,
    platform: 'web',
    experimentalImportSupport: true,
    inlineRequires: true,
    customTransformOptions: {},
    ...build,
  });
  const hookLists: (() => unknown[])[] = [];
  const reload = vi.fn();
  const imported = { useStores, observer: (view: unknown) => view };
  const module = { hot: { dispose: (onEdit: () => void) => onEdit() } };
  runInNewContext(output[0].data.code, {
    location: { reload },
    $RefreshReg$: () => {},
    $RefreshSig$: () => (view: unknown, _key: string, _resets: boolean, getHooks: () => unknown[]) => {
      hookLists.push(getHooks);
      return view;
    },
    __d: (factory: (...values: unknown[]) => void) => factory({}, () => imported, null, null, module, {}, []),
  });
  return { hooks: hookLists.map((getHooks) => getHooks()), reloads: reload.mock.calls.length > 0 };
};

const VIEW = `
  import { observer } from 'mobx-react-lite';
  import { useStores } from '#/root/useStores';
  export const Price = observer(() => useStores().price);`;
const STORE = 'export class PriceStore {}';

// The first transformation loads Babel.

it("an edited observer view names its hooks, without which it would lose the screen's state", async () => {
  expect(await runAndEdit('src/Price.tsx', VIEW)).toEqual({
    hooks: [[useStores], [useStores]],
    reloads: false,
  });
});

it.each([
  ['a store', 'src/PriceStore.ts', STORE, {}, true],
  ['the module that starts the app', 'src/app/App.tsx', VIEW, {}, true],
  ['that module on a phone', 'src/app/App.tsx', VIEW, { platform: 'ios' }, false],
  ['that module in a finished build', 'src/app/App.tsx', VIEW, { dev: false }, false],
])('whether an edit of %s loads the page anew', async (_, file, source, build, reloads) => {
  expect(await runAndEdit(file, source, build)).toMatchObject({ reloads });
});
