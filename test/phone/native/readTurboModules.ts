/*
 * Runs React Native's own code generation parsers over the `Native*` files of the listed libraries
 * and reduces each schema to names, parameter counts and kinds of answer. Files are sorted out
 * before parsing, by platform and by whether they hold a contract. What is left goes to the parser
 * of its language, and each native module in the result is stored under the name by which native
 * code registers it.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename, join } from 'node:path';
import type { Platform } from '../View.ts';
import { listFiles, MODULES } from './listFiles.ts';

/** What a native function answers. */
export type Answer = 'promise' | 'boolean' | 'number' | 'text' | 'list' | 'object' | 'nothing';

export type TurboModuleSpec = {
  readonly library: string;
  readonly functions: Record<string, { parameters: number; answer: Answer }>;
  readonly events: readonly string[];
};

/**
 * The part of a schema's type nodes that is read here. A function has `params` and
 * `returnTypeAnnotation`, and a nullable type holds the real one in `typeAnnotation`.
 */
type Annotation = {
  type: string;
  typeAnnotation?: Annotation;
  params?: unknown[];
  returnTypeAnnotation?: Annotation;
};
type Schema = {
  modules: Record<
    string,
    {
      type: string;
      moduleName: string;
      spec: { methods: { name: string; typeAnnotation: Annotation }[]; eventEmitters?: { name: string }[] };
    }
  >;
};
type Parser = new () => { parseString: (code: string, file: string) => Schema };

/** The same parsers that write the native side of each module when a phone's app is built. */
const codegen = createRequire(import.meta.url);
const parsers = join(MODULES, '@react-native/codegen/lib/parsers');
const { FlowParser }: { FlowParser: Parser } = codegen(join(parsers, 'flow/parser.js'));
const { TypeScriptParser }: { TypeScriptParser: Parser } = codegen(join(parsers, 'typescript/parser.js'));

const LIBRARIES = [
  'react-native/src',
  'react-native/Libraries',
  'react-native-gesture-handler/src',
  'react-native-get-random-values/spec',
  'react-native-nitro-modules/src',
  'react-native-reanimated/src',
  'react-native-safe-area-context/src',
  'react-native-screens/src',
  'react-native-svg/src',
  'react-native-webview/src',
  'react-native-worklets/src',
  '@datadog/mobile-react-native/src',
  '@react-native-community/netinfo/src',
  '@react-native-firebase/app/specs',
  '@react-native-firebase/messaging/specs',
  '@react-native-google-signin/google-signin/src',
];

/**
 * Keys are the node types of the parsers. One that is not listed, such as that of `void`, becomes
 * `nothing`.
 */
const ANSWERS: Readonly<Record<string, Answer>> = {
  PromiseTypeAnnotation: 'promise',
  BooleanTypeAnnotation: 'boolean',
  StringTypeAnnotation: 'text',
  ArrayTypeAnnotation: 'list',
  ObjectTypeAnnotation: 'object',
  GenericObjectTypeAnnotation: 'object',
  NumberTypeAnnotation: 'number',
  DoubleTypeAnnotation: 'number',
  FloatTypeAnnotation: 'number',
  Int32TypeAnnotation: 'number',
};

/**
 * A function that may be missing comes wrapped as nullable, and its parameters and answer lie one
 * level deeper.
 */
const withoutNull = (annotation: Annotation): Annotation =>
  annotation.type === 'NullableTypeAnnotation' ? annotation.typeAnnotation! : annotation;

/** Which members React Native's modules and those of the libraries have, by the contracts they are built from. */
export const readTurboModules = (platform: Platform): Record<string, TurboModuleSpec> => {
  // The end of a file's name tells its platform: on iOS `NativeFooAndroid.js` is left out, on
  // Android `NativeFooIOS.js`. A name with neither ending counts for both.
  const otherPlatform = platform === 'ios' ? /Android\.js$/ : /IOS\.js$/;
  const modules: Record<string, TurboModuleSpec> = {};
  for (const library of LIBRARIES) {
    for (const file of listFiles(library, /^Native[A-Z]\w*\.(js|ts)$/)) {
      const code = readFileSync(file, 'utf8');
      if (otherPlatform.test(basename(file))) continue;
      if (!/TurboModuleRegistry/.test(code) || !/interface Spec/.test(code)) continue;
      const parser = file.endsWith('.js') ? new FlowParser() : new TypeScriptParser();
      for (const { type, moduleName, spec } of Object.values(parser.parseString(code, file).modules)) {
        // A schema can also describe components, which have no `spec.methods` to read.
        if (type !== 'NativeModule') continue;
        const functions = spec.methods.map(({ name, typeAnnotation }) => {
          const { params, returnTypeAnnotation } = withoutNull(typeAnnotation);
          // `load(key: string): Promise<string>` has one entry in `params` and the answer
          // `PromiseTypeAnnotation`, which gives `{ parameters: 1, answer: 'promise' }`. What the
          // promise holds is not kept.
          const answer = ANSWERS[returnTypeAnnotation?.type ?? ''] ?? 'nothing';
          return [name, { parameters: params?.length ?? 0, answer }] as const;
        });
        const events = (spec.eventEmitters ?? []).map(({ name }) => name);
        // A second contract with the same module name replaces the first, so the order of
        // `LIBRARIES` decides between them.
        modules[moduleName] = { library, functions: Object.fromEntries(functions), events };
      }
    }
  }
  return modules;
};
