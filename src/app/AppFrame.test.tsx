import { cleanup, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { AppFrame } from './AppFrame';

const { app, Frame, createPart } = vi.hoisted(() => {
  const app = { isLocked: false, broken: '' };
  const createPart = (name: string) => () => {
    if (app.broken === name) throw new Error(`no ${name}`);
    return name;
  };
  return { app, createPart, Frame: ({ children }: PropsWithChildren) => children };
});

vi.mock('#/root/useStores', () => ({
  useStores: () => ({ appLaunchStore: { showLoadingScreen: app.isLocked } }),
}));
vi.mock('#/features/order-events/components/AccountDataProvider', () => ({ AccountDataProvider: Frame }));
vi.mock('#/features/attribution/components/DeepLinkProvider', () => ({ DeepLinkProvider: Frame }));
vi.mock('#/features/forced-update/components/ForceUpdateGateComponent', () => ({
  ForceUpdateGateComponent: Frame,
}));
vi.mock('#/features/education/components/EducationCoordinateRoot', () => ({
  EducationCoordinateRootProvider: Frame,
}));
vi.mock('#/features/education/hooks/useEducationViewModel', () => ({
  useEducationViewModel: createPart('tips'),
}));
vi.mock('#/features/overlays/components/OverlayWrapperComponent', () => ({ OverlayWrapperComponent: Frame }));
vi.mock('#/features/overlays/components/AppSheets', () => ({ AppSheets: createPart('sheets') }));
vi.mock('#/features/overlays/components/NotificationPermissionComponent', () => ({
  NotificationPermissionComponent: createPart('question'),
}));
vi.mock('#/features/overlays/components/OTAUpdateComponent', () => ({
  OTAUpdateComponent: createPart('update'),
}));
vi.mock('#/toasts/components/ToastListComponent', () => ({ ToastListComponent: createPart('toasts') }));

const start = (state: Partial<typeof app>) => {
  Object.assign(app, { isLocked: false, broken: '' }, state);
  return render(
    <KitProvider theme={lightTheme} reportFailure={() => {}}>
      <AppFrame>
        <Text>Open trade</Text>
      </AppFrame>
    </KitProvider>,
  );
};

beforeEach(() => {
  // React prints what it passes on.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(cleanup);

it('of a locked app nothing is there that a press could reach', () => {
  expect(start({ isLocked: true }).container.textContent).toBe('');
});

it.each(['tips', 'sheets', 'question', 'update'])(
  'the app goes on without its %s where they fail',
  (broken) => {
    start({ broken });
    screen.getByText('Open trade');
  },
);
