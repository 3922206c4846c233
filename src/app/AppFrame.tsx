import type { PropsWithChildren } from 'react';
import { DeepLinkProvider } from '#/features/attribution/components/DeepLinkProvider';
import { EducationCoordinateRootProvider } from '#/features/education/components/EducationCoordinateRoot';
import { EducationOverlayComponent } from '#/features/education/components/EducationOverlayComponent';
import { ForceUpdateGateComponent } from '#/features/forced-update/components/ForceUpdateGateComponent';
import { AccountDataProvider } from '#/features/order-events/components/AccountDataProvider';
import { AppSheets } from '#/features/overlays/components/AppSheets';
import { NotificationPermissionComponent } from '#/features/overlays/components/NotificationPermissionComponent';
import { OTAUpdateComponent } from '#/features/overlays/components/OTAUpdateComponent';
import { OverlayWrapperComponent } from '#/features/overlays/components/OverlayWrapperComponent';
import { ToastListComponent } from '#/toasts/components/ToastListComponent';
import { OverlayHost } from '#/ui-kit/OverlayHost';

/** What lies around the screens, and over them. Later siblings cover earlier ones. */
export const AppFrame = ({ children }: PropsWithChildren) => (
  <AccountDataProvider>
    {/* The levels of the layers count in here only. A toast may say why a button on any of them failed. */}
    <EducationCoordinateRootProvider>
      <OverlayHost>
        <EducationOverlayComponent />
        <ForceUpdateGateComponent>
          <OverlayWrapperComponent>
            <DeepLinkProvider>{children}</DeepLinkProvider>
            <AppSheets />
          </OverlayWrapperComponent>
          <NotificationPermissionComponent />
          <OTAUpdateComponent />
        </ForceUpdateGateComponent>
      </OverlayHost>
    </EducationCoordinateRootProvider>
    <ToastListComponent />
  </AccountDataProvider>
);
