/** The names in what should be a list of them, each once. Storage and servers may hold anything. */
export const toSymbolNames = (value: unknown): string[] =>
  Array.isArray(value) ? [...new Set(value.filter((name) => typeof name === 'string'))] : [];
