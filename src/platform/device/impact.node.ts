/** Plain Node has nothing to shake. */
export const impact = (): void => {};
