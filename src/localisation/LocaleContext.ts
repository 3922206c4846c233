import { createContext } from 'react';
import type { StringTable } from './logic/messageTypes';

export type LocaleContextValue = {
  langFile: StringTable;
  /** The languages that could have been chosen. */
  langCodes: readonly string[];
  languageTag: string;
  isRTL: boolean;
};

/** The language that was chosen for the screens below. */
export const LocaleContext = createContext<LocaleContextValue | null>(null);
