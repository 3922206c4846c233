/*
 * Shows the failed list in light colours, 60 wide and high unless the caller's props differ.
 */
import { lightColors } from './colors';
import { FailedList } from './drawings/FailedList';
import { Illustration, type IllustrationProps } from './Illustration';

export const ListRetrievingErrorsLight = (props: IllustrationProps) => (
  <Illustration colors={lightColors} width={60} {...props}>
    <FailedList />
  </Illustration>
);
