/** Plain Node has no clipboard. */
export const copyText = async (_text: string): Promise<boolean> => false;
