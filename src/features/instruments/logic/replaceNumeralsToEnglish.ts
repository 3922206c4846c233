/** The zero of each script whose ten digits follow it: Arabic, Persian, Devanagari, Bengali, Thai, Mongolian, wide. */
const ZEROS = [0x660, 0x6f0, 0x966, 0x9e6, 0xe50, 0x1810, 0xff10];

export const replaceNumeralsToEnglish = (text: string): string =>
  text.replace(/[^ -~]/g, (character) => {
    const code = character.charCodeAt(0);
    const zero = ZEROS.find((first) => code >= first && code <= first + 9);
    return zero === undefined ? character : String(code - zero);
  });
