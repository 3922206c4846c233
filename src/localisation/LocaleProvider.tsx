import { createContext, type PropsWithChildren } from 'react';

/** The language that was chosen for the screens below. */
export const LocaleContext = createContext<{ languageTag: string } | null>(null);

// English is the only language so far.
const chosen = { languageTag: 'en' };

export const LocaleProvider = ({ children }: PropsWithChildren) => (
  <LocaleContext value={chosen}>{children}</LocaleContext>
);
