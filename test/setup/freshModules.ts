import { afterAll, type EvaluatedModules, vi } from 'vitest';

const { evaluatedModules } = Reflect.get(globalThis, '__vitest_worker__') as {
  evaluatedModules: EvaluatedModules;
};

// Files that share a process share its libraries, which take long to load. The app's own modules load anew for
// each file, so none finds a singleton as another left it. `vi.resetModules` would drop React Native's too.
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  for (const [id, module] of evaluatedModules.idToModuleMap) {
    if (!id.includes('/node_modules/')) evaluatedModules.invalidateModule(module);
  }
});
