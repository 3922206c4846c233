import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const MODULES = fileURLToPath(new URL('../../../node_modules', import.meta.url));

/** What a phone's build leaves out. */
const NOT_BUILT = /^(node_modules|__tests__|Tests?|examples?|build|androidTest)$/;

/** The files of an installed library that end so. */
export const listFiles = (library: string, ending: RegExp): string[] => {
  const walk = (folder: string): string[] =>
    readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
      const path = join(folder, entry.name);
      if (entry.isDirectory()) return NOT_BUILT.test(entry.name) ? [] : walk(path);
      return ending.test(entry.name) ? [path] : [];
    });
  return walk(join(MODULES, library));
};
