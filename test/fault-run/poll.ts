import { pause } from './startFaultRun';

/** Looks again and again, and tells whether it has come true in time. */
export const poll = async (isDone: () => Promise<boolean>, timeout: number): Promise<boolean> => {
  const start = performance.now();
  while (performance.now() - start < timeout) {
    if (await isDone()) return true;
    await pause(100);
  }
  return isDone();
};
