/*
 * Shows the failed list in dark colours, 60 wide and high unless the caller's props differ.
 */
import { darkColors } from './colors';
import { FailedList } from './drawings/FailedList';
import { Illustration, type IllustrationProps } from './Illustration';

export const ListRetrievingErrorsDark = (props: IllustrationProps) => (
  <Illustration colors={darkColors} width={60} {...props}>
    <FailedList />
  </Illustration>
);
