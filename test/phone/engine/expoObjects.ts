/*
 * Keeps listeners by event name, separately for each object, and calls them in the order they were
 * added. The other classes inherit this.
 */
import { guard } from './guard.ts';

type Listener = (...values: unknown[]) => void;

/** What the classes of Expo's native side are made of. */
export class EventEmitter {
  readonly #listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const listeners = this.#listeners.get(event) ?? new Set();
    // A listener added twice for one event is kept once, and the first removal takes it away.
    this.#listeners.set(event, listeners.add(listener));
    return { remove: () => this.removeListener(event, listener) };
  }

  removeListener(event: string, listener: Listener) {
    this.#listeners.get(event)?.delete(listener);
  }

  removeAllListeners(event: string) {
    this.#listeners.delete(event);
  }

  emit(event: string, ...values: unknown[]) {
    // The copy lets listeners come and go during the call without changing who hears this event.
    // Each has its own guard, so one that throws does not silence the rest.
    for (const listener of [...(this.#listeners.get(event) ?? [])]) guard(() => listener(...values));
  }

  listenerCount(event: string) {
    return this.#listeners.get(event)?.size ?? 0;
  }
}

export class NativeModule extends EventEmitter {}

export class SharedObject extends EventEmitter {
  release() {}
}

export class SharedRef extends SharedObject {}
