import { execFile } from 'node:child_process';
import { existsSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import manifest from '../package.json' with { type: 'json' };

const PACKAGE = '@sparticuz/chromium';

/** The package unpacks into the temporary folder of its process, so it gets a process of its own. */
const unpackInto = (folder: string) =>
  promisify(execFile)(
    process.execPath,
    ['--input-type=module', '--eval', `await (await import('${PACKAGE}')).default.executablePath();`],
    { cwd: import.meta.dirname, env: { ...process.env, TMPDIR: folder } },
  );

/**
 * Where the browser's program lies, unpacked if it was not yet. The folder gets its name only once it is
 * complete, so nobody starts a browser that another run still writes, or one whose unpacking was cut off.
 */
export const unpackBrowser = async (parent = tmpdir()): Promise<string> => {
  const folder = join(parent, `chromium-${manifest.devDependencies[PACKAGE]}`);
  const program = join(folder, 'chromium');
  if (existsSync(program)) return program;

  // A system that clears out old temporary files may have left a part of it.
  if (existsSync(folder) && !existsSync(program)) rmSync(folder, { recursive: true, force: true });
  const draft = mkdtempSync(`${folder}-draft-`);
  try {
    await unpackInto(draft);
    renameSync(draft, folder);
  } catch (error) {
    // Another run may have been quicker, and its browser is as good.
    if (!existsSync(program)) throw error;
  } finally {
    rmSync(draft, { recursive: true, force: true });
  }
  return program;
};
