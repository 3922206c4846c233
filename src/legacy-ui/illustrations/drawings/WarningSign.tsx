import { MARK_ON_AMBER } from '../colors';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** Something has gone wrong. */
export const WarningSign = () => (
  <>
    <Solid d="M34.8 13.5a6 6 0 0 1 10.4 0L65.6 49a6 6 0 0 1-5.2 9H19.6a6 6 0 0 1-5.2-9Z" of="amber" />
    <Stroke d="M40 28v13M40 49h.01" color={MARK_ON_AMBER} />
  </>
);
