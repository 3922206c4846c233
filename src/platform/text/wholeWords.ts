import type { TextStyle } from 'react-native';

/** For a text that shrinks to fit: it does so before a word breaks in the middle. Phones need nothing for it. */
export const wholeWords: TextStyle = {};
