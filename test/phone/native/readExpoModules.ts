/*
 * Searches the Swift or Kotlin sources of the installed Expo libraries with patterns, without
 * parsing them, and collects what each module declares. `readName` decides whether a file belongs
 * to a module at all, and `read` then adds the file's members to the record of that name. Several
 * files can fill the same record.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Platform } from '../View.ts';
import { listFiles, MODULES } from './listFiles.ts';

export type ExpoModuleSpec = {
  /** Its functions, and whether they answer with a promise. */
  readonly functions: Record<string, { isAsync: boolean }>;
  readonly values: string[];
  readonly classes: string[];
  /** What its views take and tell. */
  readonly viewProps: string[];
  readonly viewEvents: string[];
};

/**
 * The name stands in the annotation, in `Name("X")`, or in a constant: for `Name(NAME)` the same
 * file is searched for `NAME = "X"`. Without a result the file is skipped.
 */
const readName = (code: string): string | undefined => {
  const annotated = /@ExpoModule\("([^"]+)"/.exec(code)?.[1];
  if (annotated) return annotated;
  if (!code.includes('ModuleDefinition')) return undefined;
  const [, text, constant] = /\bName\(\s*(?:"([^"]+)"|(\w+))/.exec(code) ?? [];
  if (text || !constant) return text;
  return new RegExp(`${constant}\\s*(?::\\s*String)?\\s*=\\s*"([^"]+)"`).exec(code)?.[1];
};

const findTexts = (code: string, pattern: RegExp): string[] =>
  [...code.matchAll(pattern)].map(([, text]) => text!);

const read = (code: string, spec: ExpoModuleSpec): void => {
  for (const [, kind, name] of code.matchAll(
    /\b(AsyncFunction|Function|StaticFunction|StaticAsyncFunction)(?:<[^(]*>)?\(\s*"([^"]+)"/g,
  ))
    spec.functions[name!] = { isAsync: kind!.includes('Async') };
  // The newer way to say the same: an annotation before the member.
  for (const [all, kind, name, result] of code.matchAll(
    /@JS\b(?:\([^)]*\))?[^{=]*?\b(func|fun|var|val|let)\s+(\w+)([^{=]*)/g,
  )) {
    // Swift's `func` and Kotlin's `fun` are functions, the rest are values. Swift writes `async`
    // behind the parameters and Kotlin `suspend` before `fun`, so one is sought in the tail and
    // the other in the whole match.
    if (!kind!.startsWith('fun')) spec.values.push(name!);
    else spec.functions[name!] = { isAsync: /\basync\b/.test(result!) || all.includes('suspend') };
  }
  spec.values.push(...findTexts(code, /\b(?:Property|Constant)(?:<[^(]*>)?\(\s*"([^"]+)"/g));
  // A block ends at the first closing bracket that starts a line after two to four blanks, so
  // deeper ones stay inside it. Its keys are written `"key" to` in Kotlin and `"key":` in Swift.
  for (const block of findTexts(code, /Constants\s*[({]([\s\S]*?)\n {2,4}[)}]/g))
    spec.values.push(...findTexts(block, /"(\w+)"\s*(?:to|:)/g));
  spec.classes.push(...findTexts(code, /\bClass\(\s*"([^"]+)"/g));
  spec.viewProps.push(...findTexts(code, /\bProp\(\s*"([^"]+)"/g));
  for (const list of findTexts(code, /\bEvents\(([^)]*)\)/g))
    spec.viewEvents.push(...findTexts(list, /"(\w+)"/g));
};

/** Which members the modules of Expo's libraries have on a platform, by their Swift or Kotlin. */
export const readExpoModules = (platform: Platform): Record<string, ExpoModuleSpec> => {
  const modules: Record<string, ExpoModuleSpec> = {};
  const libraries = readdirSync(MODULES).filter((name) => /^expo(-|$)/.test(name));
  for (const library of libraries) {
    // `listFiles` would throw on a folder that does not exist, and a library need not have one for
    // each platform.
    if (!existsSync(join(MODULES, library, platform))) continue;
    for (const file of listFiles(`${library}/${platform}`, platform === 'ios' ? /\.swift$/ : /\.kt$/)) {
      const code = readFileSync(file, 'utf8');
      const name = readName(code);
      if (!name) continue;
      // The record is made once and kept, so a later file with the same name adds to it.
      modules[name] ??= { functions: {}, values: [], classes: [], viewProps: [], viewEvents: [] };
      read(code, modules[name]);
    }
  }
  return modules;
};
