import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { hashText } from './hashText.ts';
import { findHomeScripts } from './joinHomeScripts.ts';

const BUNDLER_FOLDER = '/_expo/static/js/web';
const FOLDER = '/js';

/** Which files an import loads, as it stands in the code. */
const LISTS = new RegExp(`\\["${BUNDLER_FOLDER}/[^\\]]*\\]`, 'g');

/** A request takes a phone as long as so much more code in a file that it loads anyway. */
const REQUEST_COST = 15_000;

type Script = { paths: string[]; code: string; imports: Set<string>; isOfHome: boolean };

const countCommon = (a: Set<string>, b: Set<string>): number => [...a].filter((entry) => b.has(entry)).length;

/** What a phone saves over all imports when the two are one file. */
const weighJoining = (a: Script, b: Script): number => {
  const common = countCommon(a.imports, b.imports);
  return (
    common * REQUEST_COST -
    (a.imports.size - common) * b.code.length -
    (b.imports.size - common) * a.code.length
  );
};

const joinAlike = (scripts: Script[]): Script[] => {
  const joined: Script[] = [];
  for (const script of scripts.sort((a, b) => b.code.length - a.code.length)) {
    const [best] = joined
      // Home's files travel with the page, and nothing else may come along.
      .filter((other) => other.isOfHome === script.isOfHome)
      .map((other) => ({ other, gain: weighJoining(other, script) }))
      .sort((a, b) => b.gain - a.gain);
    if (!best || best.gain <= 0) joined.push(script);
    else {
      best.other.paths.push(...script.paths);
      best.other.code += `\n${script.code}`;
      for (const entry of script.imports) best.other.imports.add(entry);
    }
  }
  return joined;
};

const readLists = (code: string): string[] => code.match(LISTS) ?? [];

/**
 * A file is kept by browsers for as long as its name lasts. It names the files that it loads, and those name others, so
 * its name changes with any of them.
 */
const nameScripts = (scripts: Script[]): Map<string, string> => {
  const scriptOf = new Map(scripts.flatMap((script) => script.paths.map((path) => [path, script])));
  const findReachable = (script: Script, found = new Set<Script>()): Set<Script> => {
    if (found.has(script)) return found;
    found.add(script);
    for (const path of readLists(script.code).flatMap((list) => JSON.parse(list) as string[]))
      findReachable(scriptOf.get(path)!, found);
    return found;
  };
  const describe = ({ paths }: Script): string => paths.join();
  const name = (script: Script): string => {
    // Its own files come first: scripts that load each other reach the same ones.
    const parts = [describe(script), ...[...findReachable(script)].map(describe).sort()];
    const version = hashText(parts.join('\n'));
    const [, stem] = /([^/]+?)-[^/]*$/.exec(script.paths[0]!)!;
    return `${FOLDER}/${stem!.replace(/^_+/, '')}-${version}.js`;
  };
  return new Map(
    scripts.flatMap((script) => {
      const address = name(script);
      return script.paths.map((path) => [path, address] as const);
    }),
  );
};

/**
 * The bundler gives whatever some screens share a file of its own. That makes hundreds of small ones, with long names
 * that the first page carries. Joins those that are loaded together, and gives the new addresses of the first scripts.
 */
export const joinSharedScripts = (folder: string, firstScripts: string[]): string[] => {
  const paths = readdirSync(join(folder, BUNDLER_FOLDER))
    .filter((file) => file.endsWith('.js'))
    .map((file) => `${BUNDLER_FOLDER}/${file}`);
  const codes = new Map(paths.map((path) => [path, readFileSync(join(folder, path), 'utf8')]));
  const lists = [...new Set([...codes.values()].flatMap(readLists))];
  const ofHome = new Set(findHomeScripts(firstScripts.map((script) => codes.get(script)!).join('')));
  const scripts = [...codes].map(([path, code]) => ({
    paths: [path],
    code,
    imports: new Set(lists.filter((list) => list.includes(path))),
    isOfHome: ofHome.has(path),
  }));
  const isShared = ({ paths: [path] }: Script) => path!.startsWith(`${BUNDLER_FOLDER}/__shared-`);
  const joined = [...scripts.filter((script) => !isShared(script)), ...joinAlike(scripts.filter(isShared))];

  const names = nameScripts(joined);
  rmSync(join(folder, BUNDLER_FOLDER), { recursive: true });
  mkdirSync(join(folder, FOLDER), { recursive: true });
  for (const script of joined) {
    const code = script.code.replace(LISTS, (list) =>
      JSON.stringify([...new Set((JSON.parse(list) as string[]).map((path) => names.get(path)))]),
    );
    writeFileSync(join(folder, names.get(script.paths[0]!)!), code);
  }
  return firstScripts.map((script) => names.get(script)!);
};
