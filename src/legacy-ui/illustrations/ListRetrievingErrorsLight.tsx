import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import type { IllustrationProps } from './Illustration';
import { ListRetrievingErrors } from './ListRetrievingErrors';

const { blue, neutral, red } = colorPalette;

const colors = {
  backdrop: blue[200],
  paper: neutral[0],
  lines: blue[200],
  frame: blue[600],
  glass: neutral[0],
  mark: red[500],
};

export const ListRetrievingErrorsLight = (props: IllustrationProps) => (
  <ListRetrievingErrors {...props} colors={colors} />
);
