import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { PART_SIZE } from './arrangeScripts.ts';
import { compressFile } from './compressFile.ts';
import { hashText } from './hashText.ts';

/** Has the browser compile a script on another thread while it arrives, not each function at its first call. */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad\n';

/** What the first page waits for is compiled early, and compressed as well as can be. */
export const prepareScript = async (folder: string, script: string, content?: string): Promise<void> => {
  const file = join(folder, script);
  writeFileSync(file, COMPILE_HINT + (content ?? readFileSync(file, 'utf8')));
  await compressFile(file, 'best');
};

/**
 * Cuts the script that starts the app between its modules, and gives the addresses of the parts. A browser reads several
 * scripts at once, and the first visit waits for little else.
 */
export const prepareFirstScript = (folder: string, script: string): Promise<string[]> => {
  const code = readFileSync(join(folder, script), 'utf8');
  const count = Math.ceil(code.length / PART_SIZE);
  const cuts = Array.from({ length: count - 1 }, (_, index) =>
    code.indexOf('\n__d(', ((index + 1) * code.length) / count),
  ).filter((cut) => cut > 0);
  return Promise.all(
    [0, ...cuts].map(async (start, index) => {
      const content = code.slice(start, cuts[index]);
      // Browsers keep it by its name, and another cut makes another part.
      const part = script.replace(/\.js$/, `-${hashText(content)}.${index}.js`);
      await prepareScript(folder, part, content);
      return part;
    }),
  );
};
