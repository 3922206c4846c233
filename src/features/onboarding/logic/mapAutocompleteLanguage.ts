/** The app's language as the address search names it. */
export const mapAutocompleteLanguage = (locale: string): string => {
  if (['zh', 'zh-Hans'].includes(locale)) return 'zh-CN';
  return locale.startsWith('zh-') ? locale : locale.split('-', 1)[0]!;
};
