/*
 * Builds the shadow colours of both themes from one recipe. `createElevation` takes a theme's own
 * choice and the other's, so swapping the two arguments gives the other theme.
 */
import { colorPalette } from './colorPalette';
import { inDark, inLight, type ThemeChoice } from './themeChoice';

const { blue, neutral } = colorPalette.alpha;
const white = neutral[0];
const navy = neutral[1200];

function shadows(choose: ThemeChoice) {
  // The first value is for the dark theme, the second for the light one.
  return {
    subtle: choose(white['5a'], navy['2a']),
    default: choose(white['10a'], navy['5a']),
    boldest: choose(white['20a'], navy['10a']),
  };
}

/** Shadow colours. */
function createElevation(own: ThemeChoice, other: ThemeChoice) {
  // `brand` goes through no choice and is the same in both themes.
  return { ...shadows(own), inverse: shadows(other), brand: { subtle: blue[600]['100a'] } };
}

export const darkElevation = createElevation(inDark, inLight);
export const lightElevation = createElevation(inLight, inDark);
