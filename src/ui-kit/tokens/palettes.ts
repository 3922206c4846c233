/*
 * Assembles the colours of both themes for icons, strokes, surfaces, text and price trends out of
 * the ramps in colorPalette. Small builders each take a ThemeChoice and return one group of
 * tokens, with the dark value written before the light one. createPalette calls them with the
 * theme's own choice, with the opposite one for `inverse`, and with a constant one for `fixed`.
 * Later spreads and keys replace earlier ones, so the order inside the object literals matters.
 */
import { colorPalette } from './colorPalette';
import { inDark, inLight, type ThemeChoice } from './themeChoice';
import { createTrendColors } from './trendColors';

const { amber, blue, green, midnight, neutral, neutralCrypto, orange, red, violet, yellow } = colorPalette;
/**
 * Unlike the solid `neutral[0]`, which is a colour itself, `white` and `navy` are sets of
 * translucent variants and need a further key such as '70a'.
 */
const white = colorPalette.alpha.neutral[0];
const navy = colorPalette.alpha.neutral[1200];

/**
 * The eight steps that foregroundShades and surfaceShades read between them. A ramp that lacks one
 * of them does not compile as an accent.
 */
type Ramp = Record<200 | 300 | 400 | 500 | 600 | 700 | 800 | 900, string>;

/**
 * Applies one shade recipe to six ramps, so text, strokes and surfaces offer the same accent
 * names. The result of `shadesOf` decides which shades each name has.
 */
function accents<Shades>(shadesOf: (ramp: Ramp) => Shades) {
  return {
    amber: shadesOf(amber),
    orange: shadesOf(orange),
    red: shadesOf(red),
    green: shadesOf(green),
    blue: shadesOf(blue),
    violet: shadesOf(violet),
  };
}

/**
 * Stronger means further from the background: lighter in the dark theme, darker in the light one.
 * For red, `boldest` is red[200] in the dark theme and red[900] in the light one.
 */
function foregroundShades(choose: ThemeChoice) {
  return (ramp: Ramp) => ({
    default: choose(ramp[500], ramp[600]),
    bold: choose(ramp[400], ramp[700]),
    boldest: choose(ramp[200], ramp[900]),
  });
}

/**
 * The quiet shades move towards the background instead, so `subtler` is step 900 in the dark theme
 * and step 200 in the light one, the reverse of `boldest` in foregroundShades.
 */
function surfaceShades(choose: ThemeChoice) {
  return (ramp: Ramp) => ({
    subtler: choose(ramp[900], ramp[200]),
    subtle: choose(ramp[800], ramp[300]),
    default: choose(ramp[500], ramp[600]),
    bold: choose(ramp[400], ramp[700]),
  });
}

/** What text and icons have in common. */
function content(choose: ThemeChoice) {
  const shadesOf = foregroundShades(choose);
  return {
    primary: choose(neutral[0], neutral[1200]),
    secondary: choose(white['70a'], navy['60a']),
    disabled: choose(white['30a'], navy['20a']),
    // At least 4.5 : 1 on the cards of both themes.
    error: choose(red[400], red[600]),
    selected: choose(blue[500], blue[600]),
    brand: shadesOf(blue),
    link: { default: choose(blue[500], blue[600]), visited: choose(violet[400], violet[700]) },
    warning: shadesOf(amber),
    negative: shadesOf(red),
    positive: shadesOf(green),
    information: shadesOf(blue),
    discovery: shadesOf(violet),
    accent: accents(shadesOf),
  };
}

/**
 * Yellow is offered for icons only and has pairs of its own instead of the shared recipe.
 * createPalette adds it to the icon accents after spreading them, which keeps the other six.
 */
function iconYellow(choose: ThemeChoice) {
  return {
    default: choose(yellow[300], yellow[200]),
    bold: choose(yellow[500], yellow[50]),
    subtle: choose(yellow[100], yellow[400]),
  };
}

function stroke(choose: ThemeChoice) {
  const shadesOf = foregroundShades(choose);
  return {
    primary: choose(white['30a'], navy['10a']),
    secondary: choose(white['20a'], navy['5a']),
    neutral: choose(neutral[0], neutral[1200]),
    brand: shadesOf(blue),
    accent: accents(shadesOf),
  };
}

function strokeWithStates(choose: ThemeChoice) {
  // `focused` is the same blue in both themes. These two tokens are added here and not in
  // stroke(), so the `fixed` strokes, which call stroke() directly, do not have them.
  return { ...stroke(choose), error: choose(red[500], red[600]), focused: blue[500] };
}

function plainSurface(choose: ThemeChoice) {
  return {
    primary: choose(neutral[1300], neutral[0]),
    secondary: choose(neutral[1100], neutral[100]),
    disabled: choose(white['10a'], navy['5a']),
    transparent: choose(navy['0a'], white['0a']),
    desaturated: {
      primary: choose(neutral.desaturated['1200D'], neutral[0]),
      secondary: choose(neutral.desaturated['1100D'], neutral[100]),
    },
    brand: { subtle: choose(blue[900], blue[50]), default: blue[600], bold: choose(blue[50], blue[900]) },
    negative: { default: choose(red[500], red[600]), bold: choose(red[400], red[700]) },
    positive: { default: choose(green[500], green[600]), bold: choose(green[400], green[700]) },
    tonal: {
      default: choose(white['10a'], navy['5a']),
      bold: choose(white['20a'], navy['10a']),
      bolder: choose(white['50a'], navy['30a']),
      boldest: choose(white['90a'], navy['70a']),
    },
  };
}

function surface(choose: ThemeChoice) {
  return { ...plainSurface(choose), accent: accents(surfaceShades(choose)) };
}

/** Inverse surfaces hold their accents directly, and the dark one is navy instead of the screen's near-black. */
function inverseSurface(choose: ThemeChoice) {
  // `primary` has to come after the spread of plainSurface, which already sets it to neutral[1300]
  // for the dark choice. Placed before, neutral[1200] would be overwritten.
  return {
    ...plainSurface(choose),
    ...accents(surfaceShades(choose)),
    primary: choose(neutral[1200], neutral[0]),
  };
}

/**
 * Beside its main tokens every group has `inverse`, for what lies on surfaces of the other theme, and `fixed`
 * with `fixed.inverse`, which keep the light and the dark values whichever theme is active.
 */
function createPalette(own: ThemeChoice, other: ThemeChoice) {
  // For the dark palette `own` is inDark and `other` inLight, so `text.primary` is neutral[0] and
  // `text.inverse.primary` neutral[1200]. The light palette has them the other way round, and
  // `text.fixed.primary` is neutral[1200] in both.
  return {
    midnight,
    neutral,
    trend: createTrendColors(own),
    icon: {
      ...content(own),
      accent: { ...content(own).accent, yellow: iconYellow(own) },
      inverse: { ...content(other), primary: other(neutral[0], neutralCrypto[1200]) },
      fixed: { ...content(inLight), inverse: content(inDark) },
    },
    stroke: {
      ...strokeWithStates(own),
      // An empty checkbox and the track of a switch that is off: at least 3 : 1 on each surface of both themes.
      control: own(neutral[500], neutral[600]),
      inverse: strokeWithStates(other),
      fixed: { ...stroke(inLight), inverse: stroke(inDark) },
    },
    surface: {
      ...surface(own),
      inverse: inverseSurface(other),
      fixed: {
        ...surface(inLight),
        inverse: { ...inverseSurface(inDark), accent: { violet: { default: violet[500] } } },
      },
    },
    text: {
      ...content(own),
      secondaryBold: own(white['90a'], navy['90a']),
      inverse: content(other),
      fixed: { ...content(inLight), inverse: content(inDark) },
    },
  };
}

export const darkPalette = createPalette(inDark, inLight);
export const lightPalette = createPalette(inLight, inDark);
