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
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { LockGateComponent } from './gates/LockGateComponent';

/**
 * What lies around the screens, and over them. Later siblings cover earlier ones. The gates take the place of all that
 * people could reach, instead of covering it.
 */
export const AppFrame = ({ children }: PropsWithChildren) => (
  <AccountDataProvider>
    <DeepLinkProvider>
      <LockGateComponent>
        <ForceUpdateGateComponent>
          {/* The levels of the layers count in here only. A toast may say why a button on any of them failed. */}
          <EducationCoordinateRootProvider>
            <OverlayHost>
              <EducationOverlayComponent />
              <OverlayWrapperComponent>
                {children}
                <OptionalPart>
                  <AppSheets />
                </OptionalPart>
              </OverlayWrapperComponent>
              <OptionalPart>
                <NotificationPermissionComponent />
              </OptionalPart>
              <OptionalPart>
                <OTAUpdateComponent />
              </OptionalPart>
            </OverlayHost>
          </EducationCoordinateRootProvider>
          <ToastListComponent />
        </ForceUpdateGateComponent>
      </LockGateComponent>
    </DeepLinkProvider>
  </AccountDataProvider>
);
