import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** A screen that one file of a run has found accessible is not checked again by the others. They note it here. */
export default () => {
  const folder = mkdtempSync(join(tmpdir(), 'sound-screens-'));
  process.env.SOUND_SCREENS = folder;
  return () => rmSync(folder, { recursive: true });
};
