import type { ViewProps } from 'react-native';

/** For a row of tabs: the arrow keys lead from one to the next. Phones move the focus by themselves. */
export const tabKeys: ViewProps = {};

/** For the answers to a question: the arrow keys lead from one to the next, and choose none. */
export const answerKeys: ViewProps = {};
