type Options = RequestInit & { address?: string };

/**
 * For a service that watches every `fetch` once it has started: it hears of each address without its query, where
 * stands what a user types or who it is.
 */
export const hideQueries = async (startWatching: () => Promise<void>): Promise<void> => {
  const plainFetch = globalThis.fetch;
  globalThis.fetch = (input, { address, ...options }: Options = {}) => plainFetch(address ?? input, options);
  await startWatching();
  const watchedFetch = globalThis.fetch;
  globalThis.fetch = (input, options) => {
    if (typeof input !== 'string') return watchedFetch(input, options);
    // The service hands on the options that it does not know.
    const passedOn: Options = { ...options, address: input };
    return watchedFetch(input.replace(/[?#].*/s, ''), passedOn);
  };
};
