/*
 * Works out the locale from the flags and the user's choice, checks its direction, loads it and
 * hands its texts to the screens through a context. As an observer it renders again when the
 * chosen language or the pending restart changes.
 */
import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useMemo } from 'react';
import { View } from 'react-native';
import { getPreferredLocale } from './getPreferredLocale';
import { LocaleContext } from './LocaleContext';
import { localeMap } from './localeMap';
import { localisationState } from './localisationState';
import { moveExternalLinks } from './moveExternalLinks';
import { rtlRestartService } from './RtlRestartService';
import { readLocalisationFlags } from './readLocalisationFlags';
import { useDirectionCheck } from './useDirectionCheck';
import { useLoadedLocale } from './useLoadedLocale';

/** Chooses the language and the direction of the whole app. */
export const LocaleProvider = observer(({ children }: PropsWithChildren) => {
  const chosen = getPreferredLocale(...readLocalisationFlags(), localisationState.selectedLang);
  useDirectionCheck(chosen.locale);

  const { languageTag, isRTL } = useLoadedLocale(chosen.locale);
  const langFile = localeMap[languageTag] ?? localeMap.en;
  moveExternalLinks(langFile);

  // Joined into one string so that `useMemo` compares the codes by content. A new array with the
  // same codes then keeps the context value, and its readers are not rendered again.
  const codes = chosen.langCodes.join();
  const value = useMemo(
    () => ({ langFile, langCodes: codes.split(','), languageTag, isRTL }),
    [langFile, codes, languageTag, isRTL],
  );
  // The screens are taken down before the app starts again.
  return rtlRestartService.isRestartPending ? (
    <View />
  ) : (
    <LocaleContext value={value}>{children}</LocaleContext>
  );
});
