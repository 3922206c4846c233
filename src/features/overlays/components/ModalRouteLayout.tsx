import type { ReactElement } from 'react';
import { ToastListComponent } from '#/features/toasts/components/ToastListComponent';
import { isIOS } from '#/platform/isIOS';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { AppSheets } from './AppSheets';

type ModalRouteLayoutProps = { options: { presentation?: string }; children: ReactElement };

/**
 * Goes around the screen of a route. An iPhone lays routes that are presented as modals over everything else, also
 * over the sheets and toasts of the app, so such a route holds its own.
 */
export const ModalRouteLayout = ({
  options: { presentation = 'card' },
  children,
}: ModalRouteLayoutProps): ReactElement =>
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
