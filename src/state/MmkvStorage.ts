import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { type Example, fitTo } from './fitTo';
import { readRecord } from './persisted/readRecord';

/** What a persisted value needs of its storage. Storing nothing clears it. */
export interface PersistStorage<Value> {
  readonly tag: string;
  getSync(): Value | undefined;
  setSync(value: Value | undefined): void;
}

type Options<Value> = {
  /** An instance that is given as a function is looked up at each read and write. */
  instance: KeyValueStore | (() => KeyValueStore);
  key: string;
  /** What of a stored value does not look like it is left out. */
  example?: Example<Value>;
};

/** One value, kept as JSON text under one key of one instance of the key-value store. */
export class MmkvStorage<Value> implements PersistStorage<Value> {
  private readonly source: KeyValueStore | (() => KeyValueStore);
  private readonly key: string;
  private readonly example: Example<Value> | undefined;

  constructor({ instance, key, example }: Options<Value>) {
    this.source = instance;
    this.key = key;
    this.example = example;
  }

  private get instance(): KeyValueStore {
    return typeof this.source === 'function' ? this.source() : this.source;
  }

  get tag(): string {
    return `${this.instance.name}/${this.key}`;
  }

  getSync(): Value | undefined {
    return readRecord(this.instance, this.key, (stored) => fitTo<Value>(this.example, stored));
  }

  setSync(value: Value | undefined): void {
    if (value === undefined) this.instance.delete(this.key);
    else this.instance.set(this.key, JSON.stringify(value));
  }

  async get(): Promise<Value | undefined> {
    return this.getSync();
  }

  async set(value: Value | undefined): Promise<void> {
    this.setSync(value);
  }
}
