import { lightColors } from './colors';
import { StopSign } from './drawings/StopSign';
import { WarningSign } from './drawings/WarningSign';
import { Illustration, type IllustrationProps } from './Illustration';

type WarningIllustrationProps = IllustrationProps & {
  /** Another try would end in the same way. */
  isFinal?: boolean;
};

/** Comes with its screen and is not fetched: what it warns of may be a lost connection. */
export const WarningIllustration = ({ isFinal, ...props }: WarningIllustrationProps) => (
  <Illustration colors={lightColors} width={120} {...props}>
    {isFinal ? <StopSign /> : <WarningSign />}
  </Illustration>
);
