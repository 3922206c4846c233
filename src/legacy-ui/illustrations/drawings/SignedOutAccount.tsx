import { Padlock } from '../shapes/Padlock';
import { Person } from '../shapes/Person';

/** An account behind a login. */
export const SignedOutAccount = () => (
  <>
    <Person x={36} y={11} scale={1.06} />
    <Padlock x={58} y={56} />
  </>
);
