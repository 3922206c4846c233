import type { ViewProps } from 'react-native';

/** For a view that scrolls and may hold nothing that takes the focus. Phones move the focus by themselves. */
export const keyboardScrolling: Pick<ViewProps, 'tabIndex'> = {};
