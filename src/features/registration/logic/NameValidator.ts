const MAX_LENGTH = 30;

const NAME = /^\p{L}[\p{L}\p{M} .'’-]*$/u;
const CHINESE_NAME = /^[㐀-鿿\u{20000}-\u{3FFFF}][·㐀-鿿\u{20000}-\u{3FFFF}]+$/u;

const isNameTooLong = (text: string): boolean => [...text.trim()].length > MAX_LENGTH;

const isName = (text: string): boolean => NAME.test(text.trim()) && !isNameTooLong(text);

/** Catches slips of the hand. Whether a name will do, the client area decides. */
export const NameValidator = {
  isNameTooLong,
  isValidFirstName: isName,
  isValidLastName: isName,
  isValidChineseName: (text: string, { required }: { required: boolean }): boolean =>
    text.trim() ? CHINESE_NAME.test(text.trim()) : !required,
};
