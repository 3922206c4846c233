import type { ReactElement } from 'react';
import type { RouteLayoutProps } from '#/navigation/screens';
import { isIOS } from '#/platform/device/isIOS';
import { ToastListComponent } from '#/toasts/components/ToastListComponent';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { AppSheets } from './AppSheets';

/**
 * Goes around the screen of a route. An iPhone lays routes that are presented as modals over everything else, also
 * over the sheets and toasts of the app, so such a route holds its own.
 */
export const ModalRouteLayout = ({
  options: { presentation = 'card' },
  children,
}: RouteLayoutProps): ReactElement =>
  isIOS() && presentation !== 'card' ? (
    <>
      <OverlayHost>
        {children}
        <AppSheets />
      </OverlayHost>
      <ToastListComponent />
    </>
  ) : (
    children
  );
