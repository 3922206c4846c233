import type { PropsWithChildren } from 'react';
import { DeepLinkProvider } from '#/features/attribution/components/DeepLinkProvider';
import { AppSheets } from '#/features/overlays/components/AppSheets';
import { NotificationPermissionComponent } from '#/features/overlays/components/NotificationPermissionComponent';
import { OTAUpdateComponent } from '#/features/overlays/components/OTAUpdateComponent';
import { OverlayWrapperComponent } from '#/features/overlays/components/OverlayWrapperComponent';
import { ToastListComponent } from '#/features/toasts/components/ToastListComponent';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { ForceUpdateGateComponent } from './forced-update/ForceUpdateGateComponent';

/** What lies around the screens, and over them. Later siblings cover earlier ones. */
export const AppFrame = ({ children }: PropsWithChildren) => (
  <>
    <OverlayHost>
      <ForceUpdateGateComponent>
        <OverlayWrapperComponent>
          <DeepLinkProvider>{children}</DeepLinkProvider>
          <AppSheets />
        </OverlayWrapperComponent>
        <NotificationPermissionComponent />
        <OTAUpdateComponent />
      </ForceUpdateGateComponent>
    </OverlayHost>
    <ToastListComponent />
  </>
);
