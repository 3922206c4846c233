const CLIENT_AREA_LOCALES: Record<string, string> = { 'es-ES': 'es', es: 'es-419', 'zh-HK': 'zh-TW' };

/** The client area has names of its own for some of the app's languages. */
export const replaceLocale = (locale: string): string => CLIENT_AREA_LOCALES[locale] ?? locale;
