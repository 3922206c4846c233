import { autorun } from 'mobx';
import { type PropsWithChildren, useContext, useEffect } from 'react';
import { configureCalendarLocale } from '#/localisation/configureCalendarLocale';
import { LocaleContext } from '#/localisation/LocaleProvider';
import { useStores } from '#/root/useStores';

/** Keeps the locale store and the calendar control in the language that was chosen. */
export const LocaleSyncComponent = ({ children }: PropsWithChildren) => {
  const { localeStore } = useStores();
  const languageTag = useContext(LocaleContext)?.languageTag ?? 'en';
  useEffect(() => localeStore.onLocaleChange(languageTag), [languageTag, localeStore]);
  useEffect(() => autorun(() => configureCalendarLocale(localeStore)), [localeStore]);
  return children;
};
