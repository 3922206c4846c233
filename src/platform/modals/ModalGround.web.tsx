import type { PropsWithChildren } from 'react';

/** Everything that modal layers can cover. The layers themselves do it, once there is one. */
export const ModalGround = ({ children }: PropsWithChildren) => children;
