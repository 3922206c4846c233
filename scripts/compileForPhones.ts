import { execFile } from 'node:child_process';
import { devNull } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { findPhoneBundle } from './buildPhones.ts';

const COMPILERS = join(import.meta.dirname, '../node_modules/hermes-compiler/hermesc');
const COMPILER = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
}[process.platform as string];

/** The phones' engine reads less than the newest JavaScript. Its compiler says so before a phone does. */
const compile = async (platform: 'android' | 'ios'): Promise<void> => {
  if (!COMPILER) throw new Error(`There is no compiler for ${process.platform}`);
  const options = ['-O0', '-w', '-emit-binary', '-out', devNull];
  await promisify(execFile)(join(COMPILERS, COMPILER), [...options, findPhoneBundle(platform)]);
};

await Promise.all([compile('android'), compile('ios')]);
console.log('The engine of both phones reads their apps');
