import { colorPalette } from '#/ui-kit/tokens/colorPalette';

const { alpha, amber, blue, neutral } = colorPalette;

/** Light falls from above: on the rim, then over the front into shade. The lower edge lies in the dark. */
type Material = { rim: string; light: string; shade: string; edge: string };

export type IllustrationColors = {
  blue: Material;
  paper: Material;
  amber: Material;
  /** Writing on paper. */
  ink: string;
  /** What might have been. */
  trace: string;
};

export const lightColors: IllustrationColors = {
  blue: { rim: blue[300], light: blue[500], shade: blue[600], edge: blue[800] },
  paper: { rim: neutral[0], light: neutral[0], shade: blue[100], edge: blue[400] },
  amber: { rim: amber[200], light: amber[400], shade: amber[500], edge: amber[600] },
  ink: blue[400],
  trace: blue[300],
};

export const darkColors: IllustrationColors = {
  blue: { rim: blue[200], light: blue[400], shade: blue[600], edge: blue[700] },
  paper: { rim: neutral[0], light: blue[100], shade: blue[200], edge: blue[400] },
  amber: { rim: amber[200], light: amber[400], shade: amber[500], edge: amber[700] },
  ink: blue[400],
  trace: blue[700],
};

/** Marks on blue and on amber. */
export const MARK_ON_BLUE = neutral[0];
export const MARK_ON_AMBER = blue[800];

/** What lies behind the drawings lets the screen through: many appear on light and on dark ground. */
export const PLATE = alpha.blue[600]['20a'];
export const PANEL = alpha.blue[600]['10a'];
