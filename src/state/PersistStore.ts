import { makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { PersistStorage } from './MmkvStorage';

export type PersistStoreOptions<Value> = {
  storage: PersistStorage<Value>;
  /** Stands until the first `retrieve`. */
  initial?: Value;
  /** What `retrieve` gives when nothing is stored. */
  defaultValue?: Value;
  /** "ref" for large registries: observed as a whole, never field by field. */
  observability?: 'deep' | 'ref';
};

/** A value that survives a restart. */
export class PersistStore<Value> {
  value: Value | undefined;

  private readonly storage: PersistStorage<Value>;
  private readonly defaultValue: Value | undefined;

  constructor({ storage, initial, defaultValue, observability = 'deep' }: PersistStoreOptions<Value>) {
    this.storage = storage;
    this.defaultValue = defaultValue;
    this.value = initial;
    makeObservable(this, { value: observability === 'ref' ? observableRef : observable });
  }

  async retrieve(): Promise<Value | undefined> {
    const stored = this.storage.getSync();
    runInAction(() => {
      this.value = stored ?? this.defaultValue;
    });
    return this.value;
  }

  /** Changes `value` before it returns, so that the next call can build on it; rejects when the write fails. */
  async set(value: Value | undefined): Promise<void> {
    runInAction(() => {
      this.value = value;
    });
    this.storage.setSync(value);
  }
}
