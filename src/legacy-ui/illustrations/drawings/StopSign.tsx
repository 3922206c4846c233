import { MARK_ON_AMBER } from '../colors';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** It goes no further. */
export const StopSign = () => (
  <>
    <Solid
      d="M64 41.7Q64 44.9 61.8 47.2L52.2 56.8Q49.9 59 46.7 59H33.3Q30.1 59 27.8 56.8L18.2 47.2Q16 44.9 16 41.7V28.3Q16 25.1 18.2 22.8L27.8 13.2Q30.1 11 33.3 11H46.7Q49.9 11 52.2 13.2L61.8 22.8Q64 25.1 64 28.3Z"
      of="amber"
    />
    <Stroke d="M32 28 48 44M48 28 32 44" color={MARK_ON_AMBER} />
  </>
);
