/** The catalogue of the kits opens in browsers only. */
export const openCatalogue = (): boolean => false;
