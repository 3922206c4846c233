import { CaseBody } from '../shapes/CaseBody';
import { Padlock } from '../shapes/Padlock';

/** A portfolio behind a login. */
export const LockedBriefcase = () => (
  <>
    <CaseBody />
    <Padlock x={58} y={58} />
  </>
);
