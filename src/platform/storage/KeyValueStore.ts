/** One named instance of the phone's key-value store: text values under text keys, read and written at once. */
export interface KeyValueStore {
  readonly name: string;
  get(key: string): string | undefined;
  set(key: string, value: string): void;
  delete(key: string): void;
}
