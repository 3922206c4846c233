/** Whether the address leads to a document that the app's own web view cannot show. */
export const isNonRenderableDocumentUrl = (url: string): boolean =>
  /\.(pdf|docx?|xlsx?)$/i.test(url.split(/[?#]/, 1)[0]!);
