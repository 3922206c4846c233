import { readFile, writeFile } from 'node:fs/promises';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** The ending of a file's compressed copy, by the name of its encoding. The better one comes first. */
export const ENCODINGS = { br: '.br', gzip: '.gz' };

/** The best takes thirty times as long as the quick one and saves a tenth. */
const BROTLI_QUALITY = { best: 11, quick: 6 };

/** Lays the compressed copies beside a file. Node does the work on other threads, so many can run at once. */
export const compressFile = async (file: string, effort: keyof typeof BROTLI_QUALITY): Promise<void> => {
  const content = await readFile(file);
  const params = { [constants.BROTLI_PARAM_QUALITY]: BROTLI_QUALITY[effort] };
  await writeFile(file + ENCODINGS.br, await promisify(brotliCompress)(content, { params }));
  await writeFile(file + ENCODINGS.gzip, await promisify(gzip)(content));
};
