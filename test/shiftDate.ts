/**
 * Moves the date by so many milliseconds and lets it run on. Timers, frames and `performance.now` stay real.
 * It is also sent to the browser as text, so it uses nothing around it.
 */
export const shiftDate = (milliseconds: number): void => {
  const unshifted = Date.now;
  const now = () => unshifted() + milliseconds;
  Date.now = now;
  globalThis.Date = new Proxy(Date, {
    construct: (target, given, newTarget) =>
      Reflect.construct(target, given.length > 0 ? given : [now()], newTarget),
  });
};
