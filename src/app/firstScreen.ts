/** On phones a guest's start leads through the landing page, which leaves time enough. */
export const opensOnDiscover = (): boolean => false;

export const opensOnHome = (): boolean => true;

/** In development, a browser shows the components of the kits at `/catalogue`. */
export const opensCatalogue = (): boolean => false;
