import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useDeferredValue } from 'react';
import { InSight } from '#/platform/scrolling/inSight';

/**
 * For the content of a screen: out of sight, as its sections are told, while another screen covers it. They hear of it
 * a moment late, because all of them draw again then, and the screen that comes is to be drawn first.
 */
export const InSightWhileFocused = ({ children }: PropsWithChildren) => (
  <InSight value={useDeferredValue(useIsFocused())}>{children}</InSight>
);
