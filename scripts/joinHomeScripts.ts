import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compressFile } from './compressFile.ts';

const SCRIPT = '/home.js';

/** How the bundler's loader notes that it need not fetch a file. */
const NOTE_AS_LOADED = `{
  const loaded = (globalThis.__expo_chunk_completion__ ??= new Set());
  for (const path of PATHS) loaded.add(new URL(path, document.baseURI).href);
}`;

/**
 * The bundler cuts a screen into dozens of files, and whoever is signed in waits for Home. So the page loads all of it
 * as one script. Gives its address.
 */
export const joinHomeScripts = async (folder: string, firstScripts: string[]): Promise<string> => {
  const code = firstScripts.map((script) => readFileSync(join(folder, script), 'utf8')).join('');
  const paths = /\[("[^"\]]*\/HomeScreenRedesign-[^\]]*)\]/.exec(code)?.[0];
  if (!paths) throw new Error('The build has no home screen');
  const parts = (JSON.parse(paths) as string[]).map((path) => readFileSync(join(folder, path), 'utf8'));
  writeFileSync(join(folder, SCRIPT), [...parts, NOTE_AS_LOADED.replace('PATHS', () => paths)].join('\n'));
  await compressFile(join(folder, SCRIPT), 'best');
  return SCRIPT;
};
