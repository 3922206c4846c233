/** Tells browsers in which language the page is, for reading aloud and hyphens. Phones need nothing for it. */
export const setDocumentLanguage = (_languageTag: string): void => {};
