import type { TextStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';

type TextAlign = TextStyle['textAlign'];

const MIRRORED: Partial<Record<string, TextAlign>> = { left: 'right', right: 'left' };

/** The sides of an alignment follow the layout's direction. */
export const mirrorTextAlign = (textAlign: TextAlign): TextAlign =>
  (isRTL && textAlign && MIRRORED[textAlign]) || textAlign;
