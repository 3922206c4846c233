const MAX_LENGTH = 30;

/** Digits and signs of markup. All others occur: 't Hart, Ravi s/o Kumar, Tan @ Lim, D´Angelo. */
const IN_NO_NAME = /[\p{Nd}<>{}[\]&=\\]/u;
/** Keyboards differ in the dot between the names of minorities, and identity cards in the blanks. */
const CHINESE_NAME = /^[㐀-鿿\u{20000}-\u{3FFFF}][·•‧・．\s〇㐀-鿿\u{20000}-\u{3FFFF}]+$/u;

const isNameTooLong = (text: string): boolean => [...text.trim()].length > MAX_LENGTH;

const isName = (text: string): boolean =>
  /\p{L}/u.test(text) && !IN_NO_NAME.test(text) && !isNameTooLong(text);

/** Catches slips of the hand. Whether a name will do, the client area decides. */
export const NameValidator = {
  isNameTooLong,
  isValidFirstName: isName,
  isValidLastName: isName,
  isValidChineseName: (text: string): boolean => CHINESE_NAME.test(text.trim()),
};
