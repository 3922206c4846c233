/*
 * Feeds arrangeScripts a small made-up bundle and checks which modules end up in one file, in what
 * order the page loads them, and how the files are named. Each source is a call of the module's
 * own name, followed by a list of the addresses it imports, so `read` can tell from the text of an
 * arranged file which modules it holds. The last tests cover names in a circle and the fallback to
 * the bundler's own files.
 */
import { expect, it } from 'vitest';
import { type Artifact, arrangeScripts, SCRIPT_LIST } from './arrangeScripts.ts';

/** A file of the bundler that holds a module, and loads others by an import. */
const write = (
  name: string,
  metadata: Partial<Artifact['metadata']> = {},
  imported: string[] = [],
): Artifact => ({
  filename: `out/${name}-0a1b.js`,
  source: `${name}();${imported.length > 0 ? `load(${JSON.stringify(imported.map(toAddress))})` : ''}`,
  type: 'js',
  metadata: { isAsync: true, requires: [], ...metadata },
});
const toFile = (name: string) => `out/${name}-0a1b.js`;
const toAddress = (name: string) => `/${toFile(name)}`;

/**
 * Row and field have the same two users, so they are joined. Kit is loaded by all four, but goes
 * with the screens because showApp needs it.
 */
const entryChunks = {
  '/app/src/app/showApp.tsx': ['index', 'showApp', 'kit'].map(toFile),
  '/app/src/features/home/screens/home/HomeScreenRedesign.tsx': ['Home', 'kit', 'card'].map(toFile),
  '/app/src/Search.tsx': ['Search', 'kit', 'row', 'field'].map(toFile),
  '/app/src/Markets.tsx': ['Markets', 'kit', 'row', 'field'].map(toFile),
};
/**
 * The runtime stands after the index on purpose of the check: it requires nothing, so sorting by
 * the number of requirements has to move it to the front.
 */
const files = [
  write('index', { isAsync: false, requires: ['out/runtime-0a1b.js'], entryChunks }, ['showApp', 'kit']),
  write('runtime', { isAsync: false }),
  write('showApp', {}, ['Search', 'kit', 'row', 'field']),
  ...['kit', 'Home', 'card', 'Search', 'Markets', 'row', 'field'].map((name) => write(name)),
];

const read = (artifacts: Artifact[]) => {
  const sources = new Map(artifacts.map(({ filename, source }) => [`/${filename}`, source]));
  const list = JSON.parse(sources.get(`/${SCRIPT_LIST}`)!);
  // Finds each word before "();", which skips `load`, as that is called with a list.
  const readModules = (addresses: string[]) =>
    addresses.flatMap((address) => sources.get(address)!.match(/\w+(?=\(\);)/g)).sort();
  return { sources, list, readModules };
};

it('sends the stores first, then the screens, then Home, and joins what is imported together', () => {
  const { sources, list, readModules } = read(arrangeScripts(files));
  expect(list.stores.map((script: string) => sources.get(script)!.match(/^\w+/)![0])).toEqual([
    'runtime',
    'index',
  ]);
  expect(readModules(list.screens)).toEqual(['kit', 'showApp']);
  expect(readModules(list.home)).toEqual(['Home', 'card']);

  const [imported] = list.screens.flatMap((script: string) => sources.get(script)!.match(/\[.*\]/) ?? []);
  const searchScripts: string[] = JSON.parse(imported);
  expect(readModules(searchScripts)).toEqual(['Search', 'field', 'kit', 'row', 'showApp']);
  // Four addresses go in and three come out, as row and field now share a file. ShowApp is among
  // the modules because it shares one with kit.
  expect(searchScripts).toHaveLength(3);
});

it('names a script anew when one that it loads has changed', () => {
  // Replacing in the JSON text renames the file in its own name, in the import lists and in
  // entryChunks alike.
  const changed = files.map((file) =>
    JSON.parse(JSON.stringify(file).replaceAll('out/row-0a1b.js', 'out/row-2c3d.js')),
  );
  const [before, after] = [files, changed].map((artifacts) => read(arrangeScripts(artifacts)).list);
  expect(after.screens).not.toEqual(before.screens);
  // The index does not list row itself. It loads the file of showApp, which does, so the new name
  // has to travel two steps. Home reaches neither and keeps its name.
  expect(after.stores.at(-1)).not.toBe(before.stores.at(-1));
  expect(after.home).toEqual(before.home);
});

it('gives scripts that load each other names of their own', () => {
  // Both names shorten to the stem "shared" and both scripts reach the same two files. Only their
  // own files, put first in the hashed text, tell them apart.
  const circle = [write('shared-1', {}, ['shared-2']), write('shared-2', {}, ['shared-1'])];
  const names = arrangeScripts([...files, ...circle]).map(({ filename }) => filename);
  expect(names).toEqual([...new Set(names)]);
});

it.each([
  [
    'does not say what an import loads',
    files.map((file) => ({ ...file, metadata: { isAsync: true, requires: [] } })),
  ],
  [
    'names a file in another way',
    [...files, { ...write('late'), source: `load("${toAddress('row')}?v=1")` }],
  ],
])('leaves all as it is where the bundler %s', (_, artifacts) => {
  const arranged = arrangeScripts(artifacts);
  // The last artifact is the script list, which is added even on failure and then carries the
  // reason.
  expect(arranged.slice(0, -1)).toEqual(artifacts);
  expect(read(arranged).list.failure).toBeTruthy();
});
