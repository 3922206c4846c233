/**
 * Rejects with the address in the message, whatever the address is.
 */
export const openLink = async (address: string): Promise<void> => {
  throw new Error(`Nothing opens ${address} here`);
};
