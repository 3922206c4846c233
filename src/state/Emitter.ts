import { logger } from '#/logging/logger';

export type Observer<Value> = (value: Value) => void;

/**
 * Named events, each with the type of its value. Observers are called in the order in which they were attached,
 * before `emit` returns.
 */
export class Emitter<Events extends object> {
  // A list is replaced, never changed, so observers may come and go while an event is on its way.
  private readonly observers = new Map<keyof Events, readonly Observer<never>[]>();

  /** Returns what detaches the observer. */
  on<Name extends keyof Events>(name: Name, observer: Observer<Events[Name]>): () => void {
    this.observers.set(name, [...(this.observers.get(name) ?? []), observer]);
    return () => this.off(name, observer);
  }

  /** An observer that was attached twice is still attached once afterwards. */
  off<Name extends keyof Events>(name: Name, observer: Observer<Events[Name]>): void {
    const observers = this.observers.get(name) ?? [];
    const place = observers.indexOf(observer);
    const others = observers.filter((_, index) => index !== place);
    if (others.length > 0) this.observers.set(name, others);
    else this.observers.delete(name);
  }

  isObserved(name: keyof Events): boolean {
    return this.observers.has(name);
  }

  /** An observer that fails does not keep the value from the others. */
  emit<Name extends keyof Events>(name: Name, value: Events[Name]): void {
    for (const observer of this.observers.get(name) ?? []) {
      try {
        (observer as Observer<Events[Name]>)(value);
      } catch (error) {
        logger.error(`[Emitter] An observer of ${String(name)} failed`, error);
      }
    }
  }

  /** `on` for one event, for owners that offer it under a name of its own. */
  attacher<Name extends keyof Events>(name: Name) {
    return (observer: Observer<Events[Name]>) => this.on(name, observer);
  }

  /** The same for `off`. */
  detacher<Name extends keyof Events>(name: Name) {
    return (observer: Observer<Events[Name]>) => this.off(name, observer);
  }
}
