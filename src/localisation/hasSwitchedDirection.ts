import { isRTL as isLayoutRTL } from '#/platform/language/layoutDirection';
import type { LanguageOption } from './logic/languages';

/** Whether a language runs the other way than the app does now, so that the app has to start again for it. */
export const hasSwitchedDirection = ({ isRTL }: LanguageOption): boolean => isRTL !== isLayoutRTL;
