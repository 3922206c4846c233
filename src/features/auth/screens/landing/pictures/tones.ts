import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { trendRamps } from '#/ui-kit/tokens/trendColors';

const { amber, blue, neutral } = colorPalette;
const { positive, negative } = trendRamps;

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
  gain: positive[400],
  deepGain: positive[500],
  loss: negative[400],
  warm: amber[400],
};
