import type { PropsWithChildren } from 'react';

/** Browsers let any list lie in a view that scrolls. */
export const LowListArea = ({ children }: PropsWithChildren) => children;
