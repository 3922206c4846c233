import { PortalProvider } from '@gorhom/portal';
import type { PropsWithChildren } from 'react';

/**
 * Where sheets are drawn: over everything that it holds. What they show sees the providers above the host, not
 * those further in.
 */
export const OverlayHost = ({ children }: PropsWithChildren) => <PortalProvider>{children}</PortalProvider>;
