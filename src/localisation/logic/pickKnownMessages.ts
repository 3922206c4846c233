/*
 * Filters a received tree of texts by walking the known tree beside it, so unknown names and
 * values of the wrong kind drop out.
 */
import type { Messages } from './messageTypes';

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null;

/** Of what came from outside, only the texts whose keys the app knows. */
export const pickKnownMessages = (received: unknown, known: Messages): Messages => {
  if (!isRecord(received)) return {};
  const picked = Object.entries(known).flatMap(([name, entry]): [string, string | Messages][] => {
    // Own properties only, or a known name such as `constructor` would find what every object
    // inherits.
    const value = Object.hasOwn(received, name) ? received[name] : undefined;
    if (typeof entry !== 'string') return isRecord(value) ? [[name, pickKnownMessages(value, entry)]] : [];
    return typeof value === 'string' ? [[name, value]] : [];
  });
  return Object.fromEntries(picked);
};
