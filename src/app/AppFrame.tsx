import type { PropsWithChildren } from 'react';
import { ToastListComponent } from '#/features/toasts/components/ToastListComponent';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { ForceUpdateGateComponent } from './forced-update/ForceUpdateGateComponent';

/** What lies around the screens, and over them. Later siblings cover earlier ones. */
export const AppFrame = ({ children }: PropsWithChildren) => (
  <>
    <OverlayHost>
      <ForceUpdateGateComponent>{children}</ForceUpdateGateComponent>
    </OverlayHost>
    <ToastListComponent />
  </>
);
