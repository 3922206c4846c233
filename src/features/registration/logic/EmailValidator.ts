/** The longest address that mail servers must accept. */
const MAX_LENGTH = 254;

const ADDRESS = /^[^\s@]+@(?:[^\s@.,;]+\.)+[^\s@.,;]{2,}$/;

const normalize = (text: string): string => text.trim().toLowerCase();

/** Shared by the login and the registration, which must agree on what an address is. */
export const EmailValidator = {
  /** The form in which an address is sent. */
  normalize,
  /** Catches slips of the hand. Whether the address exists, only a server knows. */
  isValidEmail: (text: string): boolean => {
    const address = normalize(text);
    return address.length <= MAX_LENGTH && ADDRESS.test(address);
  },
};
