import { setImmediate } from 'node:timers/promises';
import { afterAll, type EvaluatedModules, vi } from 'vitest';

const { evaluatedModules } = Reflect.get(globalThis, '__vitest_worker__') as {
  evaluatedModules: EvaluatedModules;
};

// An import that is still on its way when its file ends may fail with that, and would stay failed for all later files of
// the process. What imports it loads anew as well: in a circle of imports, some have loaded and hold on to the failed one.
const forget = (id: string): void => {
  const module = evaluatedModules.getModuleById(id);
  if (!module) return;
  evaluatedModules.removeModule(module);
  for (const importer of module.importers) forget(importer);
};
for (const [id, { promise }] of evaluatedModules.idToModuleMap) promise?.catch(() => forget(id));
await setImmediate();

// A retry that a file leaves behind would go on in the next one, and on its fake clock. Libraries keep their timers.
const { setTimeout: startTimer } = globalThis;
const appTimers: ReturnType<typeof setTimeout>[] = [];
globalThis.setTimeout = new Proxy(startTimer, {
  apply: (...call) => {
    const timer = Reflect.apply(...call);
    const caller = new Error().stack?.split('\n')[2] ?? '';
    if (caller.includes('/src/') && !caller.includes('/node_modules/')) appTimers.push(timer);
    return timer;
  },
});

// Files that share a process share its libraries, which take long to load. The app's own modules load anew for
// each file, so none finds a singleton as another left it. `vi.resetModules` would drop React Native's too.
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  globalThis.setTimeout = startTimer;
  for (const timer of appTimers) clearTimeout(timer);
  for (const [id, module] of evaluatedModules.idToModuleMap) {
    if (!id.includes('/node_modules/')) evaluatedModules.invalidateModule(module);
  }
});
