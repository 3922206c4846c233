import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compressFile } from './compressFile.ts';

const SCRIPT = '/home.js';

/** How the bundler's loader notes that it need not fetch a file. */
const NOTE_AS_LOADED = `{
  const loaded = (globalThis.__expo_chunk_completion__ ??= new Set());
  for (const path of PATHS) loaded.add(new URL(path, document.baseURI).href);
}`;

/** The files that the home screen consists of, as the first scripts name them. */
export const findHomeScripts = (firstCode: string): string[] => {
  const paths = /\[("[^"\]]*\/HomeScreenRedesign-[^\]]*)\]/.exec(firstCode)?.[0];
  if (!paths) throw new Error('The build has no home screen');
  return JSON.parse(paths);
};

/**
 * The bundler cuts a screen into several files, and whoever is signed in waits for Home. So the page loads all of it
 * as one script. Gives its address.
 */
export const joinHomeScripts = async (folder: string, firstScripts: string[]): Promise<string> => {
  const code = firstScripts.map((script) => readFileSync(join(folder, script), 'utf8')).join('');
  const paths = findHomeScripts(code);
  const parts = paths.map((path) => readFileSync(join(folder, path), 'utf8'));
  const note = NOTE_AS_LOADED.replace('PATHS', () => JSON.stringify(paths));
  writeFileSync(join(folder, SCRIPT), [...parts, note].join('\n'));
  await compressFile(join(folder, SCRIPT), 'best');
  return SCRIPT;
};
