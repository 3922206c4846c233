/** Timers that the phone's engine knows by numbers, and that end with the app. */
export const startTimers = () => {
  const timers = new Map<number, NodeJS.Timeout>();
  // Numbers begin at 1, so the 0 that `after` and `every` return once the app has ended never
  // names a timer.
  let last = 0;
  let hasEnded = false;

  const cancel = (timer: number): void => {
    clearTimeout(timers.get(timer));
    timers.delete(timer);
  };
  const keep = (timer: NodeJS.Timeout, id: number): number => {
    timers.set(id, timer);
    return id;
  };
  const next = (): number => {
    last += 1;
    return last;
  };

  return {
    after: (milliseconds: number, run: () => void): number => {
      if (hasEnded) return 0;
      const id = next();
      const ring = () => {
        // The entry goes before `run` is called, so it is gone even if `run` throws.
        timers.delete(id);
        run();
      };
      return keep(setTimeout(ring, milliseconds), id);
    },
    every: (milliseconds: number, run: () => void): number =>
      hasEnded ? 0 : keep(setInterval(run, milliseconds), next()),
    cancel,
    end: (): void => {
      // This is set before the timers are cleared, so no new one can join them.
      hasEnded = true;
      for (const id of [...timers.keys()]) cancel(id);
    },
  };
};
