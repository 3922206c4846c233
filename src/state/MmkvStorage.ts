import type { KeyValueStore } from '#/platform/storage/KeyValueStore';

/** What a persisted value needs of its storage. Storing nothing clears it. */
export interface PersistStorage<Value> {
  readonly tag: string;
  getSync(): Value | undefined;
  setSync(value: Value | undefined): void;
}

/** One value, kept as JSON text under one key of one instance of the key-value store. */
export class MmkvStorage<Value> implements PersistStorage<Value> {
  private readonly source: KeyValueStore | (() => KeyValueStore);
  private readonly key: string;

  /** An instance that is given as a function is looked up at each read and write. */
  constructor({ instance, key }: { instance: KeyValueStore | (() => KeyValueStore); key: string }) {
    this.source = instance;
    this.key = key;
  }

  private get instance(): KeyValueStore {
    return typeof this.source === 'function' ? this.source() : this.source;
  }

  get tag(): string {
    return `${this.instance.name}/${this.key}`;
  }

  /** Throws when the stored text is not JSON. */
  getSync(): Value | undefined {
    const text = this.instance.get(this.key);
    return text ? (JSON.parse(text) as Value) : undefined;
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
