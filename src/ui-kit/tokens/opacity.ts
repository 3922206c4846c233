/*
 * Builds the colours and percentages that mark states and veil content, one set for each theme.
 * Its helpers take a ThemeChoice, which picks from a pair written as dark first, light second, so
 * each token is described once. createOpacity gets the theme's own choice and the opposite one,
 * and the two exports differ only in the order of those two arguments.
 */
import { alpha } from './alpha';
import { colorPalette } from './colorPalette';
import { inDark, inLight, type ThemeChoice } from './themeChoice';

const { blue, grey, neutral } = colorPalette.alpha;
/**
 * These are the see-through variants of the lightest and darkest neutral, read by keys such as
 * '10a'.
 */
const white = neutral[0];
const navy = neutral[1200];

/**
 * Dark themes lay white over a control and light ones navy: `hover` is white['10a'] under inDark
 * and navy['5a'] under inLight. `loading` and `disabled` come out as bare entries of `alpha`, so
 * they cannot stand in for a colour.
 */
function state(choose: ThemeChoice) {
  return {
    hover: choose(white['10a'], navy['5a']),
    pressed: choose(white['20a'], navy['10a']),
    loading: choose(alpha[10], alpha[5]),
    disabled: choose(alpha[30], alpha[20]),
    bold: { hover: choose(white['30a'], navy['20a']), pressed: choose(white['40a'], navy['30a']) },
  };
}

function selectableState(choose: ThemeChoice) {
  return { ...state(choose), selected: choose(blue[300]['20a'], blue[600]['5a']) };
}

/** Colours to lay over a control or a screen, and bare percentages (`loading`, `disabled`, `tonal`). */
function createOpacity(own: ThemeChoice, other: ThemeChoice) {
  // `inverse` follows the opposite theme, while `fixed` is bound to inLight and `fixed.inverse` to
  // inDark, so these two are equal in both exports. They come from state(), hence have no
  // `selected`.
  return {
    state: {
      ...selectableState(own),
      inverse: selectableState(other),
      fixed: { ...state(inLight), inverse: state(inDark) },
    },
    overlay: { subtle: grey[1200]['30a'], default: grey[1200]['60a'], bold: grey[1200]['90a'] },
    tonal: {
      default: own(alpha[10], alpha[5]),
      bold: own(alpha[20], alpha[10]),
      bolder: own(alpha[50], alpha[30]),
      boldest: own(alpha[90], alpha[70]),
      inverse: {
        default: own(alpha[5], alpha[10]),
        bold: own(alpha[10], alpha[30]),
        bolder: own(alpha[30], alpha[50]),
        boldest: own(alpha[70], alpha[90]),
      },
    },
  };
}

export const darkOpacity = createOpacity(inDark, inLight);
export const lightOpacity = createOpacity(inLight, inDark);
