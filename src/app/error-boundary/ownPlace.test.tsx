import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AppModal } from '#/legacy-ui/components/modals/AppModal';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { monitoring } from '#/platform/services/monitoring';
import { Text } from '#/platform/text/Text';
import { WidgetSection } from '#/ui-kit/components/layout/WidgetSection';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { reportDrawingFailure } from './reportFailure';

vi.mock('#/platform/scrolling/SightSection', () => ({
  SightSection: ({ children }: PropsWithChildren) => children,
}));

const initialMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

const App = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialMetrics}>
    <KitProvider theme={lightTheme} reportFailure={reportDrawingFailure}>
      <OverlayHost>
        <Text>Open trade</Text>
        {children}
      </OverlayHost>
    </KitProvider>
  </SafeAreaProvider>
);

const addError = vi.spyOn(monitoring, 'addError');
let failure: string | undefined;

const Part = () => {
  if (failure) throw new Error(failure);
  return <Text>Drawn</Text>;
};

beforeEach(() => {
  vi.clearAllMocks();
  // React prints what it passes on.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(cleanup);

const section = { scrollReports: { listen: () => () => {}, onScroll: () => {} }, startsInSight: true };

it.each<[string, React.ReactElement]>([
  [
    'a widget',
    <WidgetSection key="" {...section}>
      <Part />
    </WidgetSection>,
  ],
  [
    'a sheet',
    <BaseModal key="" isShowing>
      <Part />
    </BaseModal>,
  ],
  [
    'a dialog',
    <AppModal key="" isVisible>
      <Part />
    </AppModal>,
  ],
])('%s that cannot be drawn takes nothing else along, and is tried again on request', async (_, place) => {
  failure = 'no figure';
  render(place, { wrapper: App });
  const tryAgain = await screen.findByRole('button', { name: 'Try again' });
  screen.getByText('Open trade');
  fireEvent.click(tryAgain);
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(addError).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ message: expect.stringContaining('no figure') }),
  );
  failure = undefined;
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }));
  // Until a second tap would have come, something lies over what may be a button that trades.
  const drawn = screen.getByText('Drawn');
  expect(drawn.nextElementSibling).not.toBeNull();
  await waitFor(() => expect(drawn.nextElementSibling).toBeNull());
});
