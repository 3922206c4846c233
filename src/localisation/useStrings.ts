/*
 * Reads the texts from the locale context, with English in reserve, so that callers get a table in
 * either case.
 */
import { use } from 'react';
import { logger } from '#/logging/logger';
import { LocaleContext } from './LocaleContext';
import { localeMap } from './localeMap';
import type { StringTable } from './logic/messageTypes';

const WARNING =
  '[useStrings] WARNING! Calling `useStrings` outside of a component is not supported. It must be called only within a component. This will throw in a future release.';

/** The texts of the screens in the language in use. */
export const useStrings = (): StringTable => {
  try {
    // A missing provider is no error and stays silent; only a throw from `use` leads to the
    // warning.
    return use(LocaleContext)?.langFile ?? localeMap.en;
  } catch {
    logger.warn(WARNING);
    return localeMap.en;
  }
};
