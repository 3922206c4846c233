export const MFA_PIN_LENGTH = 6;

/** The number pads of Arabic and Persian keyboards write these. The last four bits of each are its value. */
const EASTERN_DIGIT = /[\u0660-\u0669\u06F0-\u06F9]/g;

/** The code that a field means by its new text, whatever was typed or pasted into it. */
export const readPin = (text: string, previous: string): string => {
  const digits = text.replace(EASTERN_DIGIT, (digit) => String(digit.charCodeAt(0) % 16)).replace(/\D/g, '');
  const isAppended = previous !== '' && digits.startsWith(previous);
  return isAppended ? digits.slice(-MFA_PIN_LENGTH) : digits.slice(0, MFA_PIN_LENGTH);
};
