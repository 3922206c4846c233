/*
 * Puts the global `expo` object in place, whose modules are built from the host's specs when they
 * are first asked for. A listed function or value comes from the double of the same name where
 * there is one, and otherwise a function answers null and a value is null. Events from the host go
 * to the same module objects that the app listens to.
 */
import { EventEmitter, NativeModule, SharedObject, SharedRef } from './expoObjects.ts';
import { copy, host } from './host.ts';
import { expoDoubles } from './modules/expo.ts';

/** A class of a native module that nothing here stands for: the app may know of it, not use it. */
const makeClass = (module: string, name: string) =>
  class extends SharedObject {
    constructor() {
      super();
      host.fail('missing', `${module}.${name}`);
    }
  };

const build = (name: string): NativeModule | undefined => {
  const spec = host.expoModules[name];
  if (!spec) return undefined;
  const { functions, values, classes } = spec;
  const double = expoDoubles[name] ?? {};
  const module = new NativeModule() as NativeModule & Record<string, unknown>;
  // Plain values and classes of a double are taken over whether or not the spec lists them. Its
  // functions are left to the loop below, which takes only the listed ones.
  const constants = Object.entries(double).filter(
    ([, value]) => typeof value !== 'function' || isClass(value),
  );
  Object.assign(module, Object.fromEntries(constants));
  for (const kind of classes) module[kind] = makeClass(name, kind);
  for (const [member, { isAsync }] of Object.entries(functions))
    module[member] = double[member] ?? (isAsync ? async () => null : () => null);
  // `in` also sees inherited members, so a value never hides a method such as `emit`.
  for (const member of values) if (!(member in module)) module[member] = null;
  return module;
};

/**
 * An arrow function has no prototype and so counts as a plain function.
 */
const isClass = (value: unknown): boolean =>
  typeof value === 'function' && value.prototype instanceof SharedObject;

const built = new Map<string, NativeModule | undefined>();
const findModule = (name: string): NativeModule | undefined => {
  // `has` rather than the value decides, so that an unknown name is remembered as well.
  if (!built.has(name)) built.set(name, build(name));
  return built.get(name);
};

export const emitExpo = (module: string, event: string, payload: object): void =>
  findModule(module)?.emit(event, copy(payload));

const toNames = <Value>(names: readonly string[], value: (name: string) => Value): Record<string, Value> =>
  Object.fromEntries(names.map((name) => [name, value(name)]));

Object.assign(globalThis, {
  expo: {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    modules: new Proxy(
      {},
      {
        get: (_, name) => (typeof name === 'string' ? findModule(name) : undefined),
        has: (_, name) => name in host.expoModules,
      },
    ),
    packages: {},
    uuidv4: () => host.randomUuid(),
    uuidv5: () => host.randomUuid(),
    getViewConfig: (name: string) => {
      const spec = host.expoModules[name];
      if (!spec) return null;
      // An event `press` becomes `topPress`, and cutting off the first three letters gives the
      // property `onPress`.
      return {
        validAttributes: toNames(spec.viewProps, () => true),
        directEventTypes: toNames(
          spec.viewEvents.map((event) => `top${event[0]!.toUpperCase()}${event.slice(1)}`),
          (event) => ({ registrationName: `on${event.slice(3)}` }),
        ),
      };
    },
    reloadAppAsync: async () => host.restart(),
    cacheDir: '/cache/',
    documentsDir: '/files/',
  },
});
