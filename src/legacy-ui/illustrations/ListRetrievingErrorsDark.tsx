import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import type { IllustrationProps } from './Illustration';
import { ListRetrievingErrors } from './ListRetrievingErrors';

const { blue, neutral, red } = colorPalette;

const colors = {
  backdrop: blue[1100],
  paper: neutral[800],
  lines: neutral[600],
  frame: blue[500],
  glass: neutral[1100],
  mark: red[400],
};

export const ListRetrievingErrorsDark = (props: IllustrationProps) => (
  <ListRetrievingErrors {...props} colors={colors} />
);
