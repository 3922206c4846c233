import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

const newestChange = (path: string): number => {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat) return 0;
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(stat.mtimeMs, ...readdirSync(path).map((name) => newestChange(join(path, name))));
};

/** Whether what was built is still good: nothing that it was made from has changed since. */
export const isNewerThan = (built: string, sources: readonly string[]): boolean => {
  const builtAt = newestChange(built);
  return sources.every((source) => newestChange(join(root, source)) < builtAt);
};
