import { PortalProvider } from '@gorhom/portal';
import type { PropsWithChildren } from 'react';
import { ModalGround } from '#/platform/modals/ModalGround';

/**
 * Where sheets are drawn: over everything that it holds. What they show sees the providers above the host, not
 * those further in.
 */
export const OverlayHost = ({ children }: PropsWithChildren) => (
  <PortalProvider>
    <ModalGround>{children}</ModalGround>
  </PortalProvider>
);
