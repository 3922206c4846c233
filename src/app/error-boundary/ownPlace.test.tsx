import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AccountSummaryBarWrapper } from '#/features/account-summary/components/bar/AccountSummaryBarWrapper';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { OverlayWrapperComponent } from '#/features/overlays/components/OverlayWrapperComponent';
import { AppModal } from '#/legacy-ui/components/modals/AppModal';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { monitoring } from '#/platform/services/monitoring';
import { Text } from '#/platform/text/Text';
import { ToastListView } from '#/toasts/components/ToastListView';
import { completeToast } from '#/toasts/logic/toastOptions';
import { WidgetSection } from '#/ui-kit/components/layout/WidgetSection';
import { SheetContentView } from '#/ui-kit/components/sheets/SheetContentView';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { useOverlay } from '#/ui-kit/useOverlay';
import { reportDrawingFailure } from './reportFailure';

vi.mock('#/platform/scrolling/SightSection', () => ({
  SightSection: ({ children }: PropsWithChildren) => children,
}));
// The library sizes its sheets only where there is a layout.
vi.mock('@gorhom/bottom-sheet', () => ({
  useBottomSheetInternal: () => ({ animatedLayoutState: { modify: () => {} } }),
  BottomSheetScrollView: ({ children }: PropsWithChildren) => children,
  BottomSheetFlatList: () => null,
}));
vi.mock('#/toasts/components/ToastAnimation', () => ({
  ToastAnimation: ({ children }: PropsWithChildren) => children,
}));
vi.mock('#/toasts/components/BaseToast', () => ({ BaseToast: () => <Part /> }));
vi.mock('#/features/charts/components/host/ChartMvvm', () => ({ ChartMvvm: () => <Part /> }));
vi.mock('#/features/account-summary/components/bar/AccountSummaryBar', () => ({
  AccountSummaryBar: () => <Part />,
}));
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useRoute: () => ({ key: 'Discover' }),
  useNavigationState: (read: (state: object) => unknown) =>
    read({ index: 0, routes: [{ key: 'Discover', name: 'Discover' }] }),
}));
vi.mock('#/root/useStores', () => ({
  useStores: () => ({
    accountSummaryBarLayoutViewModel: { onLayout: () => {} },
    featureFlagsStore: { getStable: () => ({ payload: true }) },
  }),
}));

const fail = () => {
  throw new Error('no account');
};
vi.mock('#/features/overlays/components/ExpiredActiveTradingAccountModal', () => ({
  ExpiredActiveTradingAccountModal: () => fail(),
}));
vi.mock('#/features/overlays/hooks/useRateLimitOverlayViewModel', () => ({
  useRateLimitOverlayViewModel: () => ({ isOverlayVisible: true }),
}));
vi.mock('#/features/overlays/components/RateLimitOverlayView', () => ({
  RateLimitOverlayView: () => fail(),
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
    'a sheet of the newer kit',
    <SheetContentView key="" scrollable style={undefined}>
      <Part />
    </SheetContentView>,
  ],
  [
    'a dialog',
    <AppModal key="" isVisible>
      <Part />
    </AppModal>,
  ],
  ['a chart', <ChartContainer key="" symbol="EURUSD" />],
  ["the bar of the account's figures", <AccountSummaryBarWrapper key="" />],
  [
    'a toast',
    <ToastListView
      key=""
      toasts={[completeToast({}, '1')]}
      onHide={() => {}}
      onClosePress={() => {}}
      onToastPress={() => {}}
      onPlaced={() => {}}
    />,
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

const NONE = {};

const Opener = () => {
  const open = useOverlay(Part, NONE, NONE, () => {});
  useEffect(open, [open]);
  return null;
};

it('a sheet of which not even the frame can be drawn is not there, and all else is', () => {
  failure = 'no title';
  render(<Opener />, { wrapper: App });
  screen.getByText('Open trade');
  expect(addError).toHaveBeenCalledOnce();
});

const onModalHide = vi.fn();

const Owner = () => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Text onPress={() => setIsOpen(true)}>{isOpen ? 'Is open' : 'Open'}</Text>
      <BaseModal
        isShowing={isOpen}
        closeModal={() => setIsOpen(false)}
        onModalHide={onModalHide}
        customHeaderComponent={() => <Part />}
      />
    </>
  );
};

it('a sheet whose head could not be drawn counts as closed, and its next opening is a new try', async () => {
  failure = 'no title';
  render(<Owner />, { wrapper: App });
  fireEvent.click(screen.getByText('Open'));
  await waitFor(() => expect(addError).toHaveBeenCalledOnce());
  expect(onModalHide).toHaveBeenCalledOnce();
  failure = undefined;
  fireEvent.click(await screen.findByText('Open'));
  await screen.findByText('Drawn');
  screen.getByText('Is open');
});

it('what would stop people from using the app is not there when it cannot be drawn', async () => {
  render(
    <OverlayWrapperComponent>
      <Text>Screens</Text>
    </OverlayWrapperComponent>,
    { wrapper: App },
  );
  await waitFor(() => expect(addError).toHaveBeenCalledTimes(2));
  screen.getByText('Screens');
});
