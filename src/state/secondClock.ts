import { createAtom } from 'mobx';

let timer: ReturnType<typeof setInterval> | undefined;

const atom = createAtom(
  'secondClock',
  () => {
    timer = setInterval(() => atom.reportChanged(), 1000);
  },
  () => clearInterval(timer),
);

/** The present time in milliseconds. Whoever observes it is told again every second; else no timer runs. */
export const observedNow = (): number => {
  atom.reportObserved();
  return Date.now();
};
