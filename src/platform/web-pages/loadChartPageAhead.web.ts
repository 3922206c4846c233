import { readChartAddress } from './readChartAddress';

const REST_MS = 500;

/** A list also scrolls on after the finger has left it. */
const MOVEMENTS = ['scroll', 'touchmove', 'pointerdown', 'keydown'];

/** Waits until the user has done nothing for a moment. */
const whenAtRest = (run: () => void): void => {
  const end = () => {
    for (const movement of MOVEMENTS) removeEventListener(movement, restart, true);
    run();
  };
  let rest = setTimeout(end, REST_MS);
  const restart = () => {
    clearTimeout(rest);
    rest = setTimeout(end, REST_MS);
  };
  for (const movement of MOVEMENTS) addEventListener(movement, restart, { capture: true, passive: true });
};

/** A frame without an origin shares nothing with the app, neither what it has fetched nor what it has compiled. */
const loadChartPage = (): void => {
  // Somebody looks at a chart already.
  if (document.querySelector('iframe')) return;
  const frame = document.createElement('iframe');
  frame.sandbox.add('allow-scripts');
  frame.referrerPolicy = 'no-referrer';
  frame.hidden = true;
  frame.src = readChartAddress();
  frame.addEventListener('load', () => frame.remove());
  document.body.append(frame);
};

/** The page starts in the app's own thread, which draws nothing meanwhile. */
export const loadChartPageAhead = (): void => whenAtRest(loadChartPage);
