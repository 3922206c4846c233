import { readChartAddress } from './readChartAddress';

/** A frame without an origin shares nothing with the app, neither what it has fetched nor what it has compiled. */
export const loadChartPageAhead = (): void => {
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
