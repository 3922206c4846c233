import type { PropsWithChildren } from 'react';
import { ScrollView } from 'react-native';

/**
 * For a list with a height of its own inside a view that scrolls the same way. React Native takes each such list for one
 * that has to draw all its rows, and reports an error.
 * Needed until react-native complains only of lists without a height.
 */
export const LowListArea = ({ children }: PropsWithChildren) => (
  <ScrollView.Context value={null}>{children}</ScrollView.Context>
);
