/** Tells the browser in which language the page is, for reading aloud and hyphens. */
export const setDocumentLanguage = (languageTag: string): void => {
  document.documentElement.lang = languageTag;
};
