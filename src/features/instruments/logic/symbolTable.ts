import type { PersistStorage } from '#/state/MmkvStorage';
import type { KeptSymbols, SymbolRegistry } from '../stores/SymbolListStore';

/**
 * The list as it is kept: each field is named once, and terms that many instruments share, such as their sessions, are
 * there once. As records, thousands of instruments would be more than a browser keeps.
 */
export type SymbolTable = {
  readAt: number;
  fields: readonly string[];
  terms: readonly string[];
  /** In place of a record or list stands which of the terms it is. */
  rows: readonly (readonly unknown[])[];
};

const toTable = ({ readAt, symbols }: KeptSymbols): SymbolTable => {
  const records = Object.values<object>(symbols) as Record<string, unknown>[];
  const fields = [...new Set(records.flatMap(Object.keys))];
  const places = new Map<string, number>();
  const pack = (value: unknown) => {
    if (typeof value !== 'object') return value;
    const text = JSON.stringify(value);
    if (!places.has(text)) places.set(text, places.size);
    return [places.get(text)];
  };
  const rows = records.map((record) => fields.map((field) => pack(record[field])));
  return { readAt, fields, terms: [...places.keys()], rows };
};

const fromTable = ({ readAt, fields, terms, rows }: SymbolTable): KeptSymbols => {
  const values = terms.map((text) => JSON.parse(text));
  // What is absent is null in JSON.
  const unpack = (value: unknown) => (Array.isArray(value) ? values[value[0]] : (value ?? undefined));
  const symbols = rows.map((row) =>
    Object.fromEntries(fields.map((field, index) => [field, unpack(row[index])])),
  );
  return {
    readAt,
    symbols: Object.fromEntries(symbols.map((symbol) => [symbol.name, symbol])) as SymbolRegistry,
  };
};

export const keepAsTable = (storage: PersistStorage<SymbolTable>): PersistStorage<KeptSymbols> => ({
  tag: storage.tag,
  getSync: () => {
    const table = storage.getSync();
    // Earlier versions have kept records, which are read anew.
    return table?.rows && fromTable(table);
  },
  setSync: (kept) => storage.setSync(kept && toTable(kept)),
});
