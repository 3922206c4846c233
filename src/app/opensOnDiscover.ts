/** On phones a start leads through the landing page, which leaves time enough. */
export const opensOnDiscover = (): boolean => false;
