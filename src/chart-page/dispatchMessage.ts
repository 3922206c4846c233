import type { MessageHandlers } from './Layer';

const parse = (text: unknown): Record<string, unknown> | undefined => {
  try {
    return typeof text === 'string' ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
};

/** Hands each key of a message to all who read it. One that fails does not keep the rest from being applied. */
export const dispatchMessage = (
  text: unknown,
  readers: readonly MessageHandlers[],
  onError: (key: string, error: unknown) => void,
): void => {
  const message = parse(text);
  if (typeof message !== 'object' || message === null) return;
  for (const handlers of readers) {
    for (const [key, handler] of Object.entries(handlers)) {
      const value = message[key];
      if (value === undefined || value === null) continue;
      try {
        handler(value as never, message);
      } catch (error) {
        onError(key, error);
      }
    }
  }
};
