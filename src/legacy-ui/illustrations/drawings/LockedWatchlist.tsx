import { ListPaper } from '../shapes/ListPaper';
import { Padlock } from '../shapes/Padlock';

/** A list behind a login. */
export const LockedWatchlist = () => (
  <>
    <ListPaper />
    <Padlock x={58} y={56} />
  </>
);
