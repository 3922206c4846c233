/** On phones a guest's start leads through the landing page, which leaves time enough. */
export const opensOnDiscover = (): boolean => false;

export const opensOnHome = (): boolean => true;
