/** One named instance of the phone's key-value store: text values under text keys, read and written at once. */
export interface KeyValueStore {
  readonly name: string;
  get(key: string): string | undefined;
  set(key: string, value: string): void;
  delete(key: string): void;
}

export type OpenKeyValueStore = (
  name: string,
  options?: {
    /**
     * For small values of which the user is told that they are saved. A browser then does as phones always do: it
     * writes at once, and a write that fails throws and leaves the old value.
     */
    reportsFailedWrites?: boolean;
  },
) => KeyValueStore;
