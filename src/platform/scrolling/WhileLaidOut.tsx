import type { PropsWithChildren } from 'react';

/** For content that measures itself. On phones a covered screen keeps its layout, so it can stay. */
export const WhileLaidOut = ({ children }: PropsWithChildren) => children;
