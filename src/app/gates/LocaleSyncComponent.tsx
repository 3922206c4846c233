import { autorun } from 'mobx';
import { type PropsWithChildren, useContext, useEffect } from 'react';
import { configureCalendarLocale } from '#/localisation/configureCalendarLocale';
import { LocaleContext } from '#/localisation/LocaleContext';
import { setDocumentLanguage } from '#/platform/language/documentLanguage';
import { useStores } from '#/root/useStores';

/** Keeps the locale store, the calendar control and the page in the language that was chosen. */
export const LocaleSyncComponent = ({ children }: PropsWithChildren) => {
  const { localeStore } = useStores();
  const languageTag = useContext(LocaleContext)?.languageTag ?? 'en';
  useEffect(() => {
    localeStore.onLocaleChange(languageTag);
    setDocumentLanguage(languageTag);
  }, [languageTag, localeStore]);
  useEffect(() => autorun(() => configureCalendarLocale(localeStore)), [localeStore]);
  return children;
};
