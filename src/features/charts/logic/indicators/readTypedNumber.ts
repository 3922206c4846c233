import { normalizeNumericInput } from '#/features/instruments/logic/numericInput';
import { replaceNumeralsToEnglish } from '#/features/instruments/logic/replaceNumeralsToEnglish';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import type { Separators } from '#/network/feature-flags/flagPayloads';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';

/** Digits with at most one sign among them, which a keyboard of any language may have made. */
const UNGROUPED = /^[-−+]?\d*[.,٫،，．。]?\d*$/;

const withPlainSpaces = (text: string): string => text.replace(/\s/g, ' ');

/**
 * The number that a typed or pasted text is, or nothing. Normalising alone would drop what does not belong, and
 * make 12 of "1x2".
 */
export const readTypedNumber = (text: string, separators: Separators): number | undefined => {
  const typed = replaceNumeralsToEnglish(stripBidiControls(text)).trim();
  const plain = normalizeNumericInput(typed, separators);
  const isGrouped = withPlainSpaces(typed) === withPlainSpaces(applyLocaleSeparators(plain, separators));
  if (!/\d/.test(plain) || !(isGrouped || UNGROUPED.test(typed))) return undefined;
  const number = Number(plain);
  // Adding 0 takes the sign from "-0".
  return Number.isFinite(number) ? number + 0 : undefined;
};
