/** Phones have all their code from the start. */
export const hasNewerPage = async (): Promise<boolean> => false;
