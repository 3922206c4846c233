import type { Host } from '../Host.ts';

const scope = globalThis as { phoneHost?: Host };

export const host = scope.phoneHost!;
delete scope.phoneHost;

export const { device } = host;
export const isIos = device.platform === 'ios';

/** What comes from Node as the app knows objects. */
export const copy = <Value>(value: Value): Value =>
  value === undefined ? value : JSON.parse(JSON.stringify(value));
