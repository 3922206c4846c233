import type { ViewProps } from 'react-native';

/** The Tab key stops at the view, so that the arrow keys can scroll it. */
export const keyboardScrolling: Pick<ViewProps, 'tabIndex'> = { tabIndex: 0 };
