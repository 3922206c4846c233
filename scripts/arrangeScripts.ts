import { hashText } from './hashText.ts';

/** Its import brings the screens, which the stores need not wait for. */
const SCREENS = 'src/app/showApp.tsx';
/** What a signed-in client sees first. */
const HOME = 'src/features/home/screens/home/HomeScreenRedesign.tsx';

/** Where the build finds what the page loads by itself. */
export const SCRIPT_LIST = 'scripts.json';
export type ScriptList = {
  /** They start the app's stores. */
  stores: string[];
  /** They follow the stores' on each visit. */
  screens: string[];
  /** They follow the screens' where a session is kept. */
  home: string[];
  /** Why all stands as the bundler writes it. */
  failure?: string;
};

/** A file as the bundler writes it, with what it knows of it. */
export type Artifact = {
  filename: string;
  source: string;
  type: string;
  /** `entryChunks` holds the files that each import loads, by the path of the module. */
  metadata: { isAsync?: boolean; requires: string[]; entryChunks?: Record<string, string[]> };
};

/** Files that travel as one, and the imports that load them. */
type Script = { files: string[]; source: string; loadedBy: Set<string> };

/** A request takes a phone as long as so much more code in a file that it loads anyway. */
const REQUEST_COST = 15_000;

/** The size of the scripts that the page loads by itself. */
export const PART_SIZE = 250_000;

const join = (scripts: Script[]): Script => ({
  files: scripts.flatMap(({ files }) => files),
  source: scripts.map(({ source }) => source).join('\n'),
  loadedBy: new Set(scripts.flatMap(({ loadedBy }) => [...loadedBy])),
});

const bySize = (a: Script, b: Script): number => b.source.length - a.source.length;

/** What a phone saves over all imports when the two are one file. */
const weighJoining = (a: Script, b: Script): number => {
  const common = a.loadedBy.intersection(b.loadedBy).size;
  return (
    common * REQUEST_COST -
    (a.loadedBy.size - common) * b.source.length -
    (b.loadedBy.size - common) * a.source.length
  );
};

/** Whatever some imports share has a file of its own, which makes hundreds of small ones. */
const joinAlike = (scripts: Script[]): Script[] => {
  const joined: Script[] = [];
  for (const script of scripts.toSorted(bySize)) {
    const [best] = joined
      .map((other, index) => ({ index, gain: weighJoining(other, script) }))
      .sort((a, b) => b.gain - a.gain);
    if (best && best.gain > 0) joined[best.index] = join([joined[best.index]!, script]);
    else joined.push(script);
  }
  return joined;
};

/** For what each visit loads. Browsers compile scripts side by side, so they are to be of one size. */
const joinEvenly = (scripts: Script[]): Script[] => {
  const size = scripts.reduce((sum, { source }) => sum + source.length, 0);
  const groups = Array.from({ length: Math.ceil(size / PART_SIZE) }, () => ({
    size: 0,
    scripts: [] as Script[],
  }));
  for (const script of scripts.toSorted(bySize)) {
    const [lightest] = groups.toSorted((a, b) => a.size - b.size);
    lightest!.scripts.push(script);
    lightest!.size += script.source.length;
  }
  return groups.map((group) => join(group.scripts));
};

/** An import names the files that it loads in a list of their addresses. */
const LISTS = /\["\/[^"\]]+\.js"(?:,"\/[^"\]]+\.js")*\]/g;

/**
 * A browser keeps a file for as long as its name lasts. It names the files that it loads, and those name others, so its
 * name changes with any of them.
 */
const nameScripts = (scripts: Script[]): Map<string, string> => {
  const scriptOf = new Map(scripts.flatMap((script) => script.files.map((file) => [`/${file}`, script])));
  const findReachable = (script: Script, found = new Set<Script>()): Set<Script> => {
    if (found.has(script)) return found;
    found.add(script);
    for (const list of script.source.match(LISTS) ?? []) {
      for (const address of JSON.parse(list)) {
        const next = scriptOf.get(address);
        if (next) findReachable(next, found);
      }
    }
    return found;
  };
  const describe = ({ files }: Script): string => files.join();
  return new Map(
    scripts.flatMap((script) => {
      // Its own files come first: scripts that load each other reach the same ones.
      const parts = [describe(script), ...[...findReachable(script)].map(describe).sort()];
      const [, stem] = /([^/]+?)(?:-[^/]*)?\.js$/.exec(script.files[0]!)!;
      const address = `/js/${stem!.replace(/^_+/, '')}-${hashText(parts.join('\n'))}.js`;
      return script.files.map((file) => [`/${file}`, address] as const);
    }),
  );
};

const rewriteLists = (source: string, names: Map<string, string>): string => {
  const rewritten = source.replace(LISTS, (list) => {
    const addresses: string[] = JSON.parse(list);
    return addresses.every((address) => names.has(address))
      ? JSON.stringify([...new Set(addresses.map((address) => names.get(address)))])
      : list;
  });
  const lost = [...names.keys()].find((address) => rewritten.includes(address));
  if (lost) throw new Error(`${lost} is named elsewhere than in the list of an import`);
  return rewritten;
};

const arrange = (artifacts: Artifact[]): Artifact[] => {
  const scripts = artifacts.filter(({ type }) => type === 'js');
  const entryChunks = scripts.find(({ metadata }) => metadata.entryChunks)?.metadata.entryChunks;
  if (!entryChunks) throw new Error('The bundler does not say which files an import loads');
  const findFiles = (module: string): string[] => {
    const found = Object.entries(entryChunks).find(([path]) => path.endsWith(`/${module}`));
    if (!found) throw new Error(`No import loads ${module}`);
    return found[1];
  };
  const stores = scripts
    .filter(({ metadata }) => !metadata.isAsync)
    // The bundler's own code comes first, and needs nothing else.
    .sort((a, b) => a.metadata.requires.length - b.metadata.requires.length)
    .map(({ filename }) => filename);
  const screens = findFiles(SCREENS).filter((file) => !stores.includes(file));
  const home = findFiles(HOME).filter((file) => ![...stores, ...screens].includes(file));

  const all = scripts.map(({ filename, source }): Script => {
    const users = Object.entries(entryChunks).filter(([, files]) => files.includes(filename));
    return { files: [filename], source, loadedBy: new Set(users.map(([path]) => path)) };
  });
  const pick = (files: string[]) => all.filter(({ files: [file] }) => files.includes(file!));
  const others = all.filter(({ files: [file] }) => ![...stores, ...screens, ...home].includes(file!));
  const isShared = ({ loadedBy }: Script) => loadedBy.size > 1;
  const arranged = [
    ...pick(stores),
    ...joinEvenly(pick(screens)),
    ...joinAlike(pick(home)),
    ...joinAlike(others.filter(isShared)),
    ...others.filter((script) => !isShared(script)),
  ];

  const names = nameScripts(arranged);
  const list = (files: string[]) => [...new Set(files.map((file) => names.get(`/${file}`)!))];
  const scriptList: ScriptList = { stores: list(stores), screens: list(screens), home: list(home) };
  return [
    ...artifacts.filter(({ type }) => type !== 'js'),
    ...arranged.map(({ files, source }) => {
      const first = scripts.find(({ filename }) => filename === files[0])!;
      return {
        ...first,
        filename: names.get(`/${files[0]}`)!.slice(1),
        source: rewriteLists(source, names),
        // The bundler would look for them to write a page of its own, which is not used.
        metadata: { ...first.metadata, requires: [] },
      };
    }),
    toArtifact(scriptList),
  ];
};

const toArtifact = (list: ScriptList): Artifact => ({
  filename: SCRIPT_LIST,
  source: JSON.stringify(list),
  type: 'json',
  metadata: { requires: [] },
});

/**
 * What travels first, together and later. First the stores, then the screens, and Home for whoever is signed in. All
 * else is fetched when it is imported, in files of what is mostly imported together. Where the bundler no longer tells
 * what this needs, its files stay as they are: the app starts slower, and lacks nothing.
 * Needed until expo joins files that are loaded together, and says which ones the page needs first.
 */
export const arrangeScripts = (artifacts: Artifact[], isPlain = false): Artifact[] => {
  try {
    if (isPlain) throw new Error('PLAIN_SCRIPTS is set');
    return arrange(artifacts);
  } catch (error) {
    return [...artifacts, toArtifact({ stores: [], screens: [], home: [], failure: String(error) })];
  }
};
