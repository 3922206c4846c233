import { Emitter } from './Emitter';

const events = new Emitter<Record<string, undefined>>();

/** Named events between parts of the app that do not know each other. */
export const appEvents = {
  /** Returns what ends it. */
  on: (name: string, call: () => void): (() => void) => events.on(name, call),
  emit: (name: string): void => events.emit(name, undefined),
};
