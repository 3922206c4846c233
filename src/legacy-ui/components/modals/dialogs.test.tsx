/*
 * Follows two dialogs, drawn through `OverlayHost`, from their appearance until they have gone.
 * The first is a bottom sheet that the user cannot dismiss, the second a dialog whose `isVisible`
 * is held by its owner. Each test first tries the user's ways to close it and checks who was told,
 * then closes it from the owner's side and waits for its content to leave.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { AppModal } from './AppModal';
import { BottomSheetModal } from './BottomSheetModal';
// They load with their first use, on a cold and busy machine for longer than a hook may take.
import './AppModalView';
import './BottomSheetModalView';

/**
 * With initial metrics the safe area provider draws its children at once instead of waiting for a
 * measurement.
 */
const screenMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

const App = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={screenMetrics}>
    <KitProvider theme={lightTheme}>
      <OverlayHost>{children}</OverlayHost>
    </KitProvider>
  </SafeAreaProvider>
);

afterEach(cleanup);

it('a sheet that must stay is closed by its owner only', async () => {
  const onModalClosed = vi.fn();
  let close = () => {};
  render(
    <BottomSheetModal
      testID="expired"
      isDismissible={false}
      buttonText="Ok"
      slideOutDuration={50}
      onModalClosed={onModalClosed}
      onSetRefClose={(closeIt) => {
        close = closeIt;
      }}
    >
      <Text>Account expired</Text>
    </BottomSheetModal>,
    { wrapper: App },
  );
  fireEvent.click(await screen.findByTestId('expired.pressable'));
  fireEvent.click(screen.getByRole('button', { name: 'Ok' }));
  fireEvent.keyDown(document, { key: 'Escape' });
  // Twice the 50 ms of the slide out, so a sheet that had started to close would be gone by now.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(screen.getByTestId('expired.pressable')).toBeTruthy();

  act(close);
  // The second call must change nothing: `hasClosed` is already set, so no second timer starts and
  // the owner is told once.
  act(close);
  // The timer of 50 ms has only just started, and `onModalClosed` waits for its end.
  expect(onModalClosed).not.toHaveBeenCalled();
  await waitFor(() => expect(screen.queryByText('Account expired')).toBeNull());
  expect(onModalClosed).toHaveBeenCalledOnce();
});

it.each([true, false])('a dialog asks its owner to close it (dismissable: %s)', async (dismissable) => {
  const ask = vi.fn();
  const onModalHide = vi.fn();
  const draw = (isVisible: boolean) => (
    <AppModal
      isVisible={isVisible}
      title="Update"
      dismissable={dismissable}
      onRequestCloseModal={ask}
      onModalHide={onModalHide}
    />
  );
  const { rerender } = render(draw(true), { wrapper: App });
  await screen.findByRole('dialog', { name: 'Update' });
  fireEvent.click(screen.getByTestId('appModal.backdrop'));
  fireEvent.keyDown(document, { key: 'Escape' });
  // The backdrop and Escape ask once each, which makes two. Nothing is asked when the dialog is
  // not dismissable.
  expect(ask).toHaveBeenCalledTimes(dismissable ? 2 : 0);
  expect(onModalHide).not.toHaveBeenCalled();
  // The owner can close it in both cases, as `dismissable` limits the user only.
  rerender(draw(false));
  await waitFor(() => expect(onModalHide).toHaveBeenCalledOnce());
  expect(screen.queryByText('Update')).toBeNull();
});
