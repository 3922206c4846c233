import { afterAll, type EvaluatedModules, vi } from 'vitest';

const { evaluatedModules } = Reflect.get(globalThis, '__vitest_worker__') as {
  evaluatedModules: EvaluatedModules;
};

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
