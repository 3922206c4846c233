import { colorPalette } from '#/ui-kit/tokens/colorPalette';

const { amber, blue, green, neutral, red } = colorPalette;

/** The colours of the landing screen's pictures. They are the same in both themes. */
export const tones = {
  night: neutral[1300],
  deep: neutral[1200],
  dusk: blue[900],
  shade: blue[800],
  brand: blue[600],
  bright: blue[500],
  soft: blue[300],
  pale: blue[200],
  white: neutral[0],
  gain: green[400],
  deepGain: green[500],
  loss: red[400],
  warm: amber[400],
};
