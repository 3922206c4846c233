/*
 * Shows the phone drawing in light colours, 160 wide and high unless the caller's props say
 * otherwise.
 */
import { lightColors } from './colors';
import { RenewedPhone } from './drawings/RenewedPhone';
import { Illustration, type IllustrationProps } from './Illustration';

export const AppNeedsToRelaunchErrorLight = (props: IllustrationProps) => (
  <Illustration colors={lightColors} width={160} {...props}>
    <RenewedPhone />
  </Illustration>
);
