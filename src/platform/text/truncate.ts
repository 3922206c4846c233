/** What people take for one character: a letter with its accents, a flag, or an emoji of several parts. */
const CHARACTER = /(?:[\u{1F1E6}-\u{1F1FF}]{2}|.)(?:\p{M}|[\u{1F3FB}-\u{1F3FF}]|\u200D.)*/gsu;

/** The beginning of a text, cut between two characters. */
export const truncate = (text: string, length: number): string => {
  if (text.length <= length) return text;
  let start = '';
  for (const [character] of text.matchAll(CHARACTER)) {
    if (start.length + character.length > length) break;
    start += character;
  }
  return start;
};
