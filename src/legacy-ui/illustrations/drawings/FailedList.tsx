import { Badge, marks } from '../shapes/Badge';
import { ListPaper } from '../shapes/ListPaper';

/** A list with a problem. */
export const FailedList = () => (
  <>
    <ListPaper />
    <Badge x={59} y={55} mark={marks.alert} />
  </>
);
