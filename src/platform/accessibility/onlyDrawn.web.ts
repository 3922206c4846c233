import type { ViewProps } from 'react-native';

/** For a view whose controls are only a picture: neither screen readers nor the focus get into it. */
export const onlyDrawn = { 'aria-hidden': true, inert: true } as ViewProps;
