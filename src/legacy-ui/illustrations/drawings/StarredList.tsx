import { ListPaper } from '../shapes/ListPaper';
import { Solid } from '../shapes/Solid';
import { STAR } from '../shapes/star';

/** A list of favourites. */
export const StarredList = () => (
  <>
    <ListPaper />
    <Solid d={STAR} x={59} y={23} scale={1.15} of="amber" />
  </>
);
