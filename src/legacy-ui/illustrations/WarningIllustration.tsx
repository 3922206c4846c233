import { lightColors } from './colors';
import { WarningSign } from './drawings/WarningSign';
import { Illustration, type IllustrationProps } from './Illustration';

/** Comes with its screen and is not fetched: what it warns of may be a lost connection. */
export const WarningIllustration = (props: IllustrationProps) => (
  <Illustration colors={lightColors} width={120} {...props}>
    <WarningSign />
  </Illustration>
);
