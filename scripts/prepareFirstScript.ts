import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compressFile } from './compressFile.ts';
import { hashText } from './hashText.ts';

const PART_SIZE = 350_000;

/** Has the browser compile a script on another thread while it arrives, not each function at its first call. */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Cuts a script that the first page waits for between its modules, and gives the addresses of the parts. A
 * browser reads several scripts at once, and the first visit waits for little else.
 */
export const prepareFirstScript = (folder: string, script: string): Promise<string[]> => {
  const code = readFileSync(join(folder, script), 'utf8');
  const count = Math.ceil(code.length / PART_SIZE);
  const cuts = Array.from({ length: count - 1 }, (_, index) =>
    code.indexOf('\n__d(', ((index + 1) * code.length) / count),
  ).filter((cut) => cut > 0);
  return Promise.all(
    [0, ...cuts].map(async (start, index) => {
      const content = COMPILE_HINT + code.slice(start, cuts[index]);
      // Browsers keep it by its name, and another cut makes another part.
      const part = script.replace(/\.js$/, `-${hashText(content)}.${index}.js`);
      writeFileSync(join(folder, part), content);
      await compressFile(join(folder, part), 'best');
      return part;
    }),
  );
};
