import type { ViewProps } from 'react-native';

/** What a list's entry is to screen readers. */
export const listItem: ViewProps = { accessible: true, accessibilityRole: 'text' };
