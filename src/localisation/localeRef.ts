import type { StringTable } from './logic/messageTypes';

/** The texts in use, for code that builds messages outside of views. */
export const localeRef: { current: StringTable | null } = { current: null };

/** Read `current` when a text is built: the language may have changed. */
export const getLocaleRef = (): { readonly current: StringTable } => {
  if (!localeRef.current) throw new Error('You called `getLocaleRef` too early');
  return localeRef as { readonly current: StringTable };
};
