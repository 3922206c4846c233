import type { ViewProps } from 'react-native';

/** For a row of tabs: the arrow keys lead from one to the next. Phones move the focus by themselves. */
export const tabKeys: ViewProps = {};
