/*
 * Finds the modules and functions of a few libraries by the macros in their Objective-C or the
 * annotations in their Java. Each file gives one pair of name and functions, or `undefined` if it
 * declares no module, and the pairs become one record.
 */
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import type { Platform } from '../View.ts';
import { listFiles } from './listFiles.ts';

/** Libraries whose native modules have no contract but their own code. */
const LIBRARIES = [
  '@sumsub/react-native-mobilesdk-module',
  'react-native-appsflyer',
  'react-native-launch-arguments',
];

const readIos = (code: string, file: string): [string, string[]] | undefined => {
  // Empty brackets are a match too, with an empty name, and the module is then called like its
  // file. Only `undefined` means that there is no module.
  const [declared, name] = /^RCT_EXPORT_MODULE\((\w*)\)/m.exec(code) ?? [];
  if (declared === undefined) return undefined;
  const functions = [...code.matchAll(/RCT_EXPORT_METHOD\(\s*(\w+)/g)].map(([, method]) => method!);
  return [name || basename(file, '.m'), functions];
};

const readAndroid = (code: string): [string, string[]] | undefined => {
  // `getName` returns either a text or a constant, whose value is then sought in the same file.
  const [, text, constant] = /String getName\(\)\s*\{\s*return\s+(?:"([^"]+)"|(\w+))/.exec(code) ?? [];
  const name = text ?? new RegExp(`\\b${constant}\\s*=\\s*"([^"]+)"`).exec(code)?.[1];
  if (!name) return undefined;
  const functions = [...code.matchAll(/@ReactMethod[\s\S]*?\bvoid\s+(\w+)\s*\(/g)].map(
    ([, method]) => method!,
  );
  return [name, functions];
};

/** The names of the functions of each such module. */
export const readOldModules = (platform: Platform): Record<string, string[]> => {
  const files = LIBRARIES.flatMap((library) => listFiles(`${library}/${platform}`, /\.(m|java)$/));
  const modules = files.map((file) => {
    const code = readFileSync(file, 'utf8');
    return platform === 'ios' ? readIos(code, file) : readAndroid(code);
  });
  // Files without a module have to go first, as `Object.fromEntries` throws on `undefined`.
  return Object.fromEntries(modules.filter((found) => found !== undefined));
};
