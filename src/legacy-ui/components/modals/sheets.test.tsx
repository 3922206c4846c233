/*
 * Checks the legacy sheets between opening and leaving: whom they ask to close them, when they
 * report that they are shown or gone, and that a double tap acts once. The owner is played by
 * `rerender` with another `isShowing`, or by a small component with state. The newer kit's sheet
 * is replaced by its bare children, so for it the tests reach the buttons but not the motion.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { type ComponentProps, type PropsWithChildren, useState } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { ActionSheetModal } from './ActionSheetModal';
import { BaseModal } from './BaseModal';
import { ConfirmationModal } from './ConfirmationModal';
import { EitherSheet } from './EitherSheet';

// Without a layout the newer kit's sheet never opens. This one shows what it holds, also while it leaves.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  // It ignores `visible`, so the buttons of a closed sheet can be tapped as well.
  BottomSheetView: ({ children }: PropsWithChildren) => children,
}));

// The spy still runs the real hook, so gestures work as usual, and it records the options that the
// wheel test reads. The rest of the library is passed through.
vi.mock('react-native-gesture-handler', async (load) => {
  const library = await load<{ usePanGesture: typeof usePanGesture }>();
  return { ...library, usePanGesture: vi.fn(library.usePanGesture) };
});

const screenMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

/**
 * The services are spread after the theme, so a test can switch `areSheetsRedesigned` or replace
 * the theme itself.
 */
const App = ({ children, ...services }: Partial<ComponentProps<typeof KitProvider>>) => (
  <SafeAreaProvider initialMetrics={screenMetrics}>
    <KitProvider theme={lightTheme} {...services}>
      <OverlayHost>{children}</OverlayHost>
    </KitProvider>
  </SafeAreaProvider>
);

// Takes down the tree of each test, so that lookups on `screen` do not find sheets of the one
// before.
afterEach(cleanup);

it('asks its owner to close it, and says when it has gone', async () => {
  const closeModal = vi.fn();
  const onModalHide = vi.fn();
  const sheet = (isShowing: boolean) => (
    <BaseModal isShowing={isShowing} closeModal={closeModal} onModalHide={onModalHide} />
  );
  const { rerender } = render(sheet(true), { wrapper: App });

  fireEvent.keyDown(document, { key: 'Escape' });
  screen.getByLabelText('Close').click();
  // Escape and the button ask once each. The owner does not react here, so the sheet stays and
  // reports no end.
  expect(closeModal).toHaveBeenCalledTimes(2);
  expect(onModalHide).not.toHaveBeenCalled();

  rerender(sheet(false));
  // It is still on its way out.
  fireEvent.keyDown(document, { key: 'Escape' });
  expect(closeModal).toHaveBeenCalledTimes(2);
  await waitFor(() => expect(onModalHide).toHaveBeenCalledOnce());
  expect(screen.queryByTestId('baseModal')).toBeNull();
});

it('stays when it is opened again on its way out', async () => {
  const onModalHide = vi.fn();
  const onModalShow = vi.fn();
  const sheet = (isShowing: boolean) => (
    <BaseModal
      isShowing={isShowing}
      animationTiming={60}
      onModalShow={onModalShow}
      onModalHide={onModalHide}
    />
  );
  const { rerender } = render(sheet(true), { wrapper: App });
  await waitFor(() => expect(onModalShow).toHaveBeenCalledOnce());
  // The sheet is turned round within the 60 ms of its way out. The broken-off exit must not report
  // that it has gone, while the new arrival counts as a second show.
  rerender(sheet(false));
  rerender(sheet(true));
  await waitFor(() => expect(onModalShow).toHaveBeenCalledTimes(2));
  expect(onModalHide).not.toHaveBeenCalled();
  expect(screen.getByTestId('baseModal')).toBeTruthy();
});

it('leaves when its owner goes away, and asks nobody any more', async () => {
  const ask = vi.fn();
  // One mock serves both callbacks, so a single check at the end covers the question to close and
  // the report of having gone.
  const sheet = <BaseModal isShowing closeModal={ask} onModalHide={ask} />;
  const { rerender } = render(sheet, { wrapper: App });
  // This unmounts the sheet's owner but keeps the wrapper, so the overlay host is still there to
  // draw the way out.
  rerender(<Text>The next screen</Text>);
  fireEvent.keyDown(document, { key: 'Escape' });
  await waitFor(() => expect(screen.queryByTestId('baseModal')).toBeNull());
  expect(ask).not.toHaveBeenCalled();
});

/**
 * The button is looked up once, so the second click hits the same element even if the sheet is
 * already closing. Each click has its own `act`, so React has applied the first before the second
 * comes.
 */
const tapTwice = (name: string) => {
  const button = screen.getByRole('button', { name });
  act(() => button.click());
  act(() => button.click());
};

/**
 * An owner that closes the sheet as soon as it is asked, and reports each step so that their order
 * can be checked.
 */
const CloseAllSheet = ({ report }: { report: (step: string) => void }) => {
  const [isShowing, setIsShowing] = useState(true);
  const closeModal = () => {
    report('close');
    setIsShowing(false);
  };
  const options = [{ id: 1, title: 'Close all positions', onPress: () => report('act') }];
  return <ActionSheetModal isShowing={isShowing} closeModal={closeModal} options={options} />;
};

it.each([false, true])('acts once on a double tap (redesigned: %s)', (areSheetsRedesigned) => {
  const report = vi.fn();
  render(
    <App areSheetsRedesigned={areSheetsRedesigned}>
      <CloseAllSheet report={report} />
    </App>,
  );
  tapTwice('Close all positions');
  // The sheet asks to be closed before it runs the option, and the second tap adds neither step.
  expect(report.mock.calls).toEqual([['close'], ['act']]);
});

it('confirms once, even if its owner takes a while to close it, and nothing while it leaves', () => {
  const confirm = vi.fn();
  const closeModal = vi.fn();
  const sheet = (isShowing: boolean) => (
    <ConfirmationModal
      isShowing={isShowing}
      closeModal={closeModal}
      primaryButtonTitle="Cancel order"
      onPrimaryButtonClick={confirm}
      secondaryButtonTitle="Keep it"
    />
  );
  // Closed from the start, yet its buttons are drawn by the replaced sheet. The taps therefore
  // reach the guard, which has to drop them.
  const { rerender } = render(sheet(false), { wrapper: App });
  tapTwice('Cancel order');
  tapTwice('Keep it');
  expect(confirm).not.toHaveBeenCalled();
  expect(closeModal).not.toHaveBeenCalled();

  rerender(sheet(true));
  // `closeModal` is a mock and `isShowing` stays true, so only the guard can stop the second tap.
  tapTwice('Cancel order');
  expect(confirm).toHaveBeenCalledOnce();
});

// Each row holds a word for the test's name, the props, and the expected number of headers and of
// close buttons. A label alone gives no header, since `EitherSheet` hides it without a title. In
// the last row `older` is spread after the fixed props, so its `hideCloseButton: false` wins and
// one button appears.
it.each([
  ['its title', { headerTitle: 'Fees' }, 1, 0],
  ['a label alone', { accessibilityLabel: 'Fees' }, 0, 0],
  ['its title', { headerTitle: 'Fees', older: { hideCloseButton: false } }, 1, 1],
])('the older of two sheets is named by %s, and has a button to close it only on demand', (...row) => {
  const [, props, headers, buttons] = row;
  render(<EitherSheet visible onClose={() => {}} testID="fees" {...props} />, { wrapper: App });
  screen.getByRole('dialog', { name: 'Fees' });
  expect(screen.queryAllByTestId('fees.modalHeader')).toHaveLength(headers);
  expect(screen.queryAllByLabelText('Close')).toHaveLength(buttons);
});

it('the older of two sheets leaves all drags to a wheel in it', () => {
  const isSwipeable = (enableContentPanningGesture?: boolean) => {
    render(<EitherSheet visible onClose={() => {}} {...{ enableContentPanningGesture }} />, { wrapper: App });
    // The options of the latest draw, where `enabled` tells whether a drag can move the sheet.
    return vi.mocked(usePanGesture).mock.lastCall?.[0]?.enabled;
  };
  // Left out, the prop counts as true and the sheet can be swiped down. With false it gets no
  // swipe direction, which turns the gesture off.
  expect([isSwipeable(), isSwipeable(false)]).toEqual([true, false]);
});

it('takes no touch for a moment when it is shielded', async () => {
  render(<BaseModal isShowing isShielded />, { wrapper: App });
  const dialog = screen.getByRole('dialog');
  const parts = dialog.querySelectorAll('*').length;
  // The shield is one element inside the dialog, so exactly one fewer remains once it is lifted.
  await waitFor(() => expect(dialog.querySelectorAll('*')).toHaveLength(parts - 1));
});
